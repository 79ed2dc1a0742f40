namespace Vantor.UI.Compents.Hero;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class HeroStarCtrl
{
    /// <summary>The stars are pressed, where they can be; with their number.</summary>
    public event Action<int>? StarClickEvent;

    protected override void Created()
    {
        if (Owner.TryGetComponent<Button>(out var button))
        {
            button.Clicked.Add(() => StarClickEvent?.Invoke(_StarId));
        }
    }
}
