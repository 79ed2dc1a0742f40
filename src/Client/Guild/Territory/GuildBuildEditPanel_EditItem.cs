namespace Vantor.UI.Guild.Territory;

/// <summary>A layout of the territory in the list.</summary>
public sealed class GuildBuildEditPanel_EditItem : SkinPart, ISelectableItem
{
    private int _index;

    /// <summary>Raised when the player clicks the layout; the argument is this row's object.</summary>
    public event Action<SceneObject>? OnLeagueEditItemClickEvent;

    public void InitItem(int index, bool isUsed)
    {
        _index = index;
        Controls.Get<Label>("Text_LayoutName").Text = $"{Text(SharedTexts.GuildLayout)}{index + 1}";
        Controls.Get("Go_Used").SetActive(isUsed);
    }

    public void SetSelected(bool selected) => Controls.Get("Go_ImgSel").SetActive(selected);

    public int GetItemId() => _index;

    protected override void Created() => Controls.OnClick("EditItem", () => OnLeagueEditItemClickEvent?.Invoke(Owner));
}
