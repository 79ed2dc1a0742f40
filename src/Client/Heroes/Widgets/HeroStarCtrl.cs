namespace Vantor.UI.Compents.Hero;

/// <summary>The stars of a hero: a row of five, covered by the next ones in another colour.</summary>
public sealed class HeroStarCtrl : Component
{
    private const int _starsPerRow = 5;

    /// <summary>The colours of the stars. Each is for five stars.</summary>
    private static readonly string[] _tones = ["star", "coral", "q4", "sky", "leaf"];

    /// <summary>The number of stars.</summary>
    private int _StarId;

    /// <summary>Raised when the stars are clicked, if the object has a button; the argument is the number of stars.</summary>
    public event Action<int>? StarClickEvent;

    /// <param name="star">Number of stars; 0 hides the control.</param>
    public void Show(int star)
    {
        _StarId = star;
        Owner.SetActive(star > 0);
        var coveredRow = Math.Clamp(((star - 1) / _starsPerRow) - 1, 0, _tones.Length - 2);
        ShowRow("Fill", coveredRow);
        ShowRow("Fill2", coveredRow + 1); // nothing for up to five stars
    }

    private void ShowRow(string name, int row)
    {
        var stars = Transform.Find(name)!.Owner.GetComponent<Image>()!;
        stars.Sprite = Theme.Current!.FindShape("stars", _tones[row]);
        stars.FillAmount = (_StarId - (row * _starsPerRow)) / (float)_starsPerRow;
    }

    protected override void Created()
    {
        if (Owner.TryGetComponent<Button>(out var button))
        {
            button.Clicked.Add(() => StarClickEvent?.Invoke(_StarId));
        }
    }
}
