using Vantor.Sys.Building;

namespace Vantor.UI.Build;

/// <summary>A building in a list: one that must be upgraded first, or one into which another building can be changed.</summary>
public sealed class BuildingUpgradePanel_UnEnoughIcon_Item : SkinPart, ISelectableItem
{
    private const int _unlocksAtText = 40;

    private int index;

    /// <summary>Raised when the building is clicked; the argument is its index in the list.</summary>
    public event Action<int>? OnItemClickEvent;

    /// <summary>Shows a building that must reach a level.</summary>
    internal void InitItem(int index, NeededBuilding needed)
    {
        this.index = index;
        var building = BuildingSys.GetInstance().CheckCenterBuildingId(needed.BuildingId); // for the core, the id of its current look
        Controls.Get<Image>("IconImg").Sprite = UIResourcesMgr.GetInstance().GetBuildingIcon_Small_ByLevel(building, needed.Level);
        ShowNote(GameStringMgr.GetInstance().GetLv() + (needed.Level + 1)); // players count levels from 1, the code from 0
    }

    /// <summary>Shows a kind of building into which the player's building can change.</summary>
    /// <param name="isLocked">Whether the player's building needs a higher level for this change.</param>
    /// <param name="level">The level that the player's building needs, counted from 1.</param>
    public void InitItem(int index, BuildingInfo info, bool isLocked, int level)
    {
        this.index = index;
        Controls.Get<Image>("IconImg").Sprite = UIResourcesMgr.GetInstance().GetBuildingIcon_Small(info.aBuildingBaseInfo.Id, info.aBuildingLevelInfo.Icon);
        ShowNote(isLocked ? Text(_unlocksAtText) + level : "");
    }

    public void SetSelected(bool selected) => Controls.Get("Go_Select").SetActive(selected);

    public int GetItemId() => index;

    protected override void Created() => Controls.OnClick("ItemBtn", () => OnItemClickEvent?.Invoke(index));

    private void ShowNote(string text)
    {
        var note = Controls.Get<Label>("Text_Tip");
        note.Text = text;
        note.Transform.Parent!.Owner.SetActive(text != "");
    }
}
