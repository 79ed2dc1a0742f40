namespace Vantor.Game.WorldMap;

/// <summary>The base class of labels that are part of the interface and follow their unit over the screen.</summary>
public abstract class HUD_2D_Base : HUD_Base
{
    /// <summary>Offset of the label from the centre of the unit, in the world.</summary>
    protected virtual Vector3 worldOffest => new(0, 0, -48);

    public override void Init(UnitData record, HUDType kind, HUD_UIType uiType, object? param)
    {
        base.Init(record, kind, uiType, param);
        Owner.Name = $"{unitType}_{hudType}_{unitId}";
    }

    /// <summary>Updates the label's position and size. Called every frame.</summary>
    /// <param name="worldPos">The centre of the unit.</param>
    /// <param name="scale">1 while the camera is near, less when it is far away.</param>
    public virtual void UpdateUI(Vector3 worldPos, float scale)
    {
        ((RectTransform)Transform).AnchoredPosition = UIMgr.instance.GetUIPosition(worldPos + worldOffest);
        UpdateScale(scale);
    }

    protected virtual void UpdateScale(float scale) => Transform.LocalScale = new Vector3(scale);
}
