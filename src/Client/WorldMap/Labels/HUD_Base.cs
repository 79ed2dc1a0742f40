namespace Vantor.Game.WorldMap;

/// <summary>A label of a unit: its name, what it says, how long it still stays. Its view makes it and ends it.</summary>
public abstract class HUD_Base : SkinPart
{
    public EUnitType unitType { get; private set; }

    public ulong unitId { get; private set; }

    public HUDType hudType { get; private set; }

    public HUD_UIType uiType { get; private set; }

    public UnitData data { get; private set; } = null!;

    /// <summary>Asked again for a label that is there already, with what is new.</summary>
    /// <param name="param">What the label is about, beyond its unit.</param>
    public virtual void Init(UnitData record, HUDType kind, HUD_UIType form, object? param)
    {
        data = record;
        unitId = record.id;
        unitType = record.uType;
        hudType = kind;
        uiType = form;
        RefreshUI(param);
    }

    /// <summary>Shows what is known of the unit now.</summary>
    public abstract void RefreshUI(object? param);

    public virtual void Show(bool isShow) => Owner.SetActive(isShow);

    /// <summary>While it is shown.</summary>
    protected virtual void OnSecond(float elapsed)
    {
    }

    protected override void Activated() => SysTimer.GetInstance().AddOneSecondTimer(OnSecond);

    protected override void Deactivated() => SysTimer.GetInstance().RemoveOneSecondTimer(OnSecond);

    /// <summary>The label has said what it had to say.</summary>
    protected void Remove()
    {
        var map = WorldMapSystem.Instance.currentMap;
        if (map != null && map.logic.homeLayerLogic.view.GetUnitView(unitType, unitId) is var view && view != null)
        {
            view.DestroyHUD(hudType);
        }
    }
}
