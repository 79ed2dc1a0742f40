using Vantor.Sys.Arena;

namespace Vantor.UI.Build.Info;

/// <summary>A look of the core.</summary>
public sealed class BuildingInfo_SkinItem : Component
{
    private ControlIndex _controls = null!;
    private BuildingBaseInfo buildingBaseInfo = null!;
    private bool isUsed;

    public event Action<BuildingInfo_SkinItem>? ButtonItemClickEvent;

    /// <summary>With the look's building id.</summary>
    public event Action<int>? ButtonUseClickEvent;

    public void InitItem(BuildingBaseInfo look, bool isUsed)
    {
        buildingBaseInfo = look;
        this.isUsed = isUsed;
        _controls.Get<Image>("Image_Icon").Sprite = UIResourcesMgr.GetInstance().GetBuildingCardIcon(look.Id, BuildingKind.LevelOf(look.Id));
        _controls.Get("Image_Use").SetActive(isUsed);
        _controls.Get("Text_Used").SetActive(isUsed);
        _controls.Get("Image_Sel").SetActive(isUsed);
        _controls.Get("GO_UnGot").SetActive(false);
        _controls.Get("Button_Use").SetActive(false);
    }

    /// <summary>The chosen one offers itself, or tells what it waits for.</summary>
    public void SetSelected(bool selected)
    {
        var isLocked = ArenaSys.GetInstance().GetClassId() + 1 < buildingBaseInfo.ArenaLv;
        _controls.Get("Image_Sel").SetActive(selected);
        _controls.Get("GO_UnGot").SetActive(selected && isLocked);
        _controls.Get("Button_Use").SetActive(selected && !isLocked && !isUsed);
        _controls.Get<Label>("Text_UnlockTip").Text = GameStringMgr.GetInstance().GetGameString(6097, buildingBaseInfo.ArenaLv.ToString());
    }

    protected override void Created()
    {
        _controls = GetComponent<ControlIndex>()!;
        _controls.OnClick("Button_Item", () => ButtonItemClickEvent?.Invoke(this));
        _controls.OnClick("Button_Use", () => ButtonUseClickEvent?.Invoke(buildingBaseInfo.Id));
    }
}
