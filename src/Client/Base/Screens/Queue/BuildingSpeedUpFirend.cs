namespace Vantor.UI.Build;

/// <summary>Tells the player that friends help with every construction by themselves. A button leads to the friends.</summary>
public sealed class BuildingSpeedUpFirend : SkinPart
{
    public event Action? UserItemCallback;

    protected override void Created() => Controls.OnClick("Button_Use", () => UserItemCallback?.Invoke());
}
