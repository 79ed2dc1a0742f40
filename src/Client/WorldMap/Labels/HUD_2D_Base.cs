namespace Vantor.Game.WorldMap;

/// <summary>A label that is part of the interface: it follows its unit over the screen.</summary>
public abstract class HUD_2D_Base : HUD_Base
{
    /// <summary>From the middle of the unit's island to where the label stands, in the world.</summary>
    protected virtual Vector3 worldOffest => new(0, 0, -48);

    public override void Init(UnitData record, HUDType kind, HUD_UIType form, object? param)
    {
        base.Init(record, kind, form, param);
        Owner.Name = $"{unitType}_{hudType}_{unitId}";
    }

    /// <summary>Every frame.</summary>
    public virtual void UpdateUI(Vector3 worldPos, float scale)
    {
        ((RectTransform)Transform).AnchoredPosition = UIMgr.instance.GetUIPosition(worldPos + worldOffest);
        UpdateScale(scale);
    }

    protected virtual void UpdateScale(float scale) => Transform.LocalScale = new Vector3(scale);
}
