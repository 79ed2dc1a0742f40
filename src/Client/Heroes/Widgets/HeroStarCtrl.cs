namespace Vantor.UI.Compents.Hero;

/// <summary>The stars of a hero: a row of five, covered by up to five more in another colour.</summary>
public sealed class HeroStarCtrl : Component
{
    private const float _starsPerRow = 5;

    /// <summary>The number of stars.</summary>
    private int _StarId;

    /// <summary>Raised when the stars are clicked, if the object has a button; the argument is the number of stars.</summary>
    public event Action<int>? StarClickEvent;

    /// <param name="star">Number of stars; 0 hides the control.</param>
    public void Show(int star)
    {
        _StarId = star;
        Owner.SetActive(star > 0);
        Transform.Find("Fill")!.Owner.GetComponent<Image>()!.FillAmount = star / _starsPerRow;
        Transform.Find("Fill2")!.Owner.GetComponent<Image>()!.FillAmount = (star - _starsPerRow) / _starsPerRow; // nothing for up to five stars
    }

    protected override void Created()
    {
        if (Owner.TryGetComponent<Button>(out var button))
        {
            button.Clicked.Add(() => StarClickEvent?.Invoke(_StarId));
        }
    }
}
