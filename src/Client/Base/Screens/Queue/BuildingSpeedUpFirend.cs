namespace Vantor.UI.Build;

/// <summary>The hint that friends shorten constructions without being asked, with a button that opens the list of friends.</summary>
public sealed class BuildingSpeedUpFirend : SkinPart
{
    /// <summary>Raised when the button is clicked.</summary>
    public event Action? UserItemCallback;

    protected override void Created() => Controls.OnClick("Button_Use", () => UserItemCallback?.Invoke());
}
