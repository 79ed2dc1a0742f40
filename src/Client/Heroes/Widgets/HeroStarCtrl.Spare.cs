namespace Vantor.UI.Compents.Hero;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class HeroStarCtrl
{
    /// <summary>Raised when the stars are clicked, if the object has a button; the argument is the number of stars.</summary>
    public event Action<int>? StarClickEvent;

    protected override void Created()
    {
        if (Owner.TryGetComponent<Button>(out var button))
        {
            button.Clicked.Add(() => StarClickEvent?.Invoke(_StarId));
        }
    }
}
