namespace Vantor.UI.Build;

/// <summary>Tells that friends lend a hand with every construction by themselves, and leads to them.</summary>
public sealed class BuildingSpeedUpFirend : SkinPart
{
    public event Action? UserItemCallback;

    protected override void Created() => Controls.OnClick("Button_Use", () => UserItemCallback?.Invoke());
}
