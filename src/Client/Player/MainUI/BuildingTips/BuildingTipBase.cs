using Vantor.Sys.Building.Data;

namespace Vantor.UI.Main.BuildingTips;

/// <summary>Base class for tips that float over a building and follow it.</summary>
public abstract class BuildingTipBase : Component
{
    /// <summary>The part of the screen that the tip covers, in the units of its parent.</summary>
    internal Rect Area
    {
        get
        {
            var self = (RectTransform)Transform;
            var size = self.Rect.Size * self.LocalScale.X;
            return new Rect(self.LocalPosition.X - (size.X / 2), self.LocalPosition.Y, size.X, size.Y); // the position is the middle of the lower edge
        }
    }

    /// <summary>Fills the tip. Called again whenever the building has changed. Returns false if there is nothing to show.</summary>
    /// <param name="payload">What the tip shows, if this isn't part of the building's data; null for most tips.</param>
    public abstract bool ShowTip(BuildingData data, object? payload);

    /// <summary>Hides the tip if the argument is false. True has no effect, unless a class overrides this method.</summary>
    public virtual void SetVisible(bool isVisible) => Owner.SetActive(isVisible && Owner.ActiveSelf);

    /// <param name="scale">Size of the tip; 1 for the size in the skin.</param>
    public virtual void SetScale(float scale) => Transform.LocalScale = new Vector3(scale);

    public void SetPosition(Vector2 position) => Transform.LocalPosition = new Vector3(position, 0);
}
