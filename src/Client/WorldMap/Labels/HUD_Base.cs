namespace Vantor.Game.WorldMap;

/// <summary>The base class of the labels of a unit, such as its name or a speech bubble.</summary>
public abstract class HUD_Base : SkinPart
{
    public EUnitType unitType { get; private set; }

    public ulong unitId { get; private set; }

    public HUDType hudType { get; private set; }

    /// <summary>Whether the label is part of the interface or stands in the world.</summary>
    public HUD_UIType uiType { get; private set; }

    public UnitData data { get; private set; } = null!;

    /// <summary>Sets up the label. Called again when an existing label gets new data.</summary>
    /// <param name="param">Additional data for this kind of label; null for none.</param>
    public virtual void Init(UnitData record, HUDType kind, HUD_UIType uiType, object? param)
    {
        data = record;
        unitId = record.id;
        unitType = record.uType;
        hudType = kind;
        this.uiType = uiType;
        RefreshUI(param);
    }

    /// <summary>Updates the label with the unit's current data.</summary>
    public abstract void RefreshUI(object? param);

    public virtual void Show(bool isShow) => Owner.SetActive(isShow);

    /// <summary>Called every second while the label is active.</summary>
    protected virtual void OnSecond(float elapsed)
    {
    }

    protected override void Activated() => SysTimer.GetInstance().AddOneSecondTimer(OnSecond);

    protected override void Deactivated() => SysTimer.GetInstance().RemoveOneSecondTimer(OnSecond);

    /// <summary>Removes the label from its unit.</summary>
    protected void Remove()
    {
        var map = WorldMapSystem.Instance.currentMap;
        if (map != null && map.logic.homeLayerLogic.view.GetUnitView(unitType, unitId) is var view && view != null)
        {
            view.DestroyHUD(hudType);
        }
    }
}
