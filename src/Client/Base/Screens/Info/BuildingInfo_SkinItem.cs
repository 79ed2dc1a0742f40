using Vantor.Sys.Arena;
using Vantor.Sys.Building;

namespace Vantor.UI.Build.Info;

/// <summary>An item in the list of looks that the core can have.</summary>
public sealed class BuildingInfo_SkinItem : SkinPart
{
    private const int _unlocksAtTierText = 6097;

    private int index;
    private BuildingBaseInfo buildingBaseInfo = null!;
    private bool isUsed;

    /// <summary>Raised when the look is clicked; the argument is its index in the list.</summary>
    public event Action<int>? ButtonItemClickEvent;

    /// <summary>Raised when the button to use the look is clicked; the argument is the look's index in the list.</summary>
    public event Action<int>? ButtonUseClickEvent;

    /// <param name="isUsed">Whether the core has this look now.</param>
    public void InitItem(int index, BuildingBaseInfo look, bool isUsed)
    {
        this.index = index;
        buildingBaseInfo = look;
        this.isUsed = isUsed;
        var level = BuildingSys.GetInstance().GetCenterBuildingData()?.Level ?? 1;
        Controls.Get<Image>("Image_Icon").Sprite = UIResourcesMgr.GetInstance().GetBuildingCardIcon(look.Id, level);
        Controls.Get<Label>("Text_Name").Text = Text(look.NameId);
        Controls.Get("Image_Use").SetActive(isUsed);
        Controls.Get("Text_Used").SetActive(isUsed);
        Controls.Get("Image_Sel").SetActive(isUsed);
        Controls.Get("GO_UnGot").SetActive(false);
        Controls.Get("Button_Use").SetActive(false);
    }

    /// <summary>Marks the look as selected or not.</summary>
    public void SetSelected(bool selected)
    {
        // ClassId is the player's raid tier, counted from 0. ArenaLv is the required tier, counted from 1.
        var isLocked = PlunderArenaSys.GetInstance().GetClassInfo().ClassId + 1 < buildingBaseInfo.ArenaLv;
        Controls.Get("Image_Sel").SetActive(selected);
        Controls.Get("GO_UnGot").SetActive(selected && isLocked);
        Controls.Get("Button_Use").SetActive(selected && !isLocked && !isUsed);
        Controls.Get<Label>("Text_UnlockTip").Text = Text(_unlocksAtTierText, buildingBaseInfo.ArenaLv.ToString());
    }

    protected override void Created()
    {
        Controls.OnClick("Button_Item", () => ButtonItemClickEvent?.Invoke(index));
        Controls.OnClick("Button_Use", () => ButtonUseClickEvent?.Invoke(index));
    }
}
