using Vantor.Sys.Arena;
using Vantor.Sys.Building;

namespace Vantor.UI.Build.Info;

/// <summary>A look of the core.</summary>
public sealed class BuildingInfo_SkinItem : SkinPart
{
    private int index;
    private BuildingBaseInfo buildingBaseInfo = null!;
    private bool isUsed;

    /// <summary>With its place in the list.</summary>
    public event Action<int>? ButtonItemClickEvent;

    public event Action<int>? ButtonUseClickEvent;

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

    /// <summary>The chosen one offers itself, or tells what it waits for.</summary>
    public void SetSelected(bool selected)
    {
        var isLocked = PlunderArenaSys.GetInstance().GetClassInfo().ClassId + 1 < buildingBaseInfo.ArenaLv;
        Controls.Get("Image_Sel").SetActive(selected);
        Controls.Get("GO_UnGot").SetActive(selected && isLocked);
        Controls.Get("Button_Use").SetActive(selected && !isLocked && !isUsed);
        Controls.Get<Label>("Text_UnlockTip").Text = Text(6097, buildingBaseInfo.ArenaLv.ToString());
    }

    protected override void Created()
    {
        Controls.OnClick("Button_Item", () => ButtonItemClickEvent?.Invoke(index));
        Controls.OnClick("Button_Use", () => ButtonUseClickEvent?.Invoke(index));
    }
}
