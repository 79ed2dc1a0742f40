using Vantor.Sys.Building.Data;

namespace Vantor.UI.Main.BuildingTips;

/// <summary>Something that floats over a building, and follows it.</summary>
public abstract class BuildingTipBase : Component
{
    /// <summary>Fills the tip, also when the building has changed.</summary>
    /// <returns>False when there is nothing to show: a new tip isn't kept then.</returns>
    public abstract bool ShowTip(BuildingData data, object? payload);

    /// <summary>Hides the tip. Only some kinds come back; of the others a new one has to be made.</summary>
    public virtual void SetVisible(bool isVisible) => Owner.SetActive(isVisible && Owner.ActiveSelf);

    /// <param name="scale">1 at the camera's usual height.</param>
    public virtual void SetScale(float scale) => Transform.LocalScale = new Vector3(scale);

    public void SetPosition(Vector2 place) => Transform.LocalPosition = new Vector3(place, 0);
}
