using Vantor.Sys.Arena;
using Vantor.Sys.Building;

namespace Vantor.UI.Build.Info;

/// <summary>A look of the core.</summary>
public sealed class BuildingInfo_SkinItem : SkinPart
{
    private bool isUsed;

    public BuildingBaseInfo Look { get; private set; } = null!;

    public event Action<BuildingInfo_SkinItem>? ButtonItemClickEvent;

    /// <summary>With the look's building id.</summary>
    public event Action<int>? ButtonUseClickEvent;

    public void InitItem(BuildingBaseInfo look, bool isUsed)
    {
        Look = look;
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
        var isLocked = ArenaSys.GetInstance().GetClassId() + 1 < Look.ArenaLv;
        Controls.Get("Image_Sel").SetActive(selected);
        Controls.Get("GO_UnGot").SetActive(selected && isLocked);
        Controls.Get("Button_Use").SetActive(selected && !isLocked && !isUsed);
        Controls.Get<Label>("Text_UnlockTip").Text = Text(6097, Look.ArenaLv.ToString());
    }

    protected override void Created()
    {
        Controls.OnClick("Button_Item", () => ButtonItemClickEvent?.Invoke(this));
        Controls.OnClick("Button_Use", () => ButtonUseClickEvent?.Invoke(Look.Id));
    }
}
