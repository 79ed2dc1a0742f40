using Vantor.Sys.Building.Data;

namespace Vantor.UI.Main.BuildingTips;

/// <summary>Base class for tips that float over a building and follow it.</summary>
public abstract class BuildingTipBase : Component
{
    /// <summary>Fills the tip. Called again whenever the building has changed. Returns false if there is nothing to show.</summary>
    /// <param name="payload">What the tip shows, if this isn't part of the building's data; null for most tips.</param>
    public abstract bool ShowTip(BuildingData data, object? payload);

    /// <summary>Hides the tip if the argument is false. True has no effect, unless a class overrides this method.</summary>
    public virtual void SetVisible(bool isVisible) => Owner.SetActive(isVisible && Owner.ActiveSelf);

    /// <param name="scale">Size of the tip; 1 for the size in the skin.</param>
    public virtual void SetScale(float scale) => Transform.LocalScale = new Vector3(scale);

    public void SetPosition(Vector2 position) => Transform.LocalPosition = new Vector3(position, 0);
}
