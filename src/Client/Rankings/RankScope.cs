namespace Vantor.UI.Rank;

/// <summary>The two buttons above a ranking. One includes all languages, the other only the language of the player or their guild.</summary>
internal sealed class RankScope
{
    private readonly ControlIndex _controls;

    /// <param name="requestList">Called when the player clicks a button, with true for all languages.</param>
    public RankScope(ControlIndex controls, Action<bool> requestList)
    {
        _controls = controls;
        controls.OnClick("Button_Global", () => Choose(isGlobal: true));
        controls.OnClick("Button_Local", () => Choose(isGlobal: false));

        void Choose(bool isGlobal)
        {
            Mark(isGlobal);
            requestList(isGlobal);
        }
    }

    /// <summary>Whether the ranking includes all languages.</summary>
    public bool IsGlobal { get; private set; } = true;

    /// <summary>Highlights the button for the list that is shown.</summary>
    public void Mark(bool isGlobal)
    {
        IsGlobal = isGlobal;
        Mark("Button_Global", isGlobal);
        Mark("Button_Local", !isGlobal);
    }

    private void Mark(string button, bool isChosen) => _controls.Get(button).Transform.Find("Select")!.Owner.SetActive(isChosen);
}
