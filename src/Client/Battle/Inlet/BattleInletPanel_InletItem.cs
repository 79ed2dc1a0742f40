using Vantor.Sys.Arena;

namespace Vantor.UI.Battle.BattleInlet;

/// <summary>A kind of battle in the list of the <see cref="BattleInletPanel"/>.</summary>
public sealed class BattleInletPanel_InletItem : SkinPart
{
    private static readonly Color normalColor = Color.Parse("#93c3eb");
    private static readonly Color selectColor = Color.Parse("#FFFFFF");

    private int index;

    /// <summary>Whether this kind of battle is unlocked.</summary>
    private bool openState;

    /// <summary>Raised when the entry is clicked; the arguments are its <see cref="InletType"/>, and whether it is unlocked.</summary>
    public event Action<int, bool>? InletItemClickEvent;

    /// <param name="index">An <see cref="InletType"/>. The entries of the expedition and the Peak Arena are hidden: other ways lead there.</param>
    public void InitItem(int index)
    {
        this.index = index;
        (FunctionOpenType Function, int NameText, int AboutText)? visibleEntry = (InletType)index switch
        {
            InletType.HomeLandDefense => (Feature.HomelandDefence, 90021, 90021),
            InletType.Plunder => (Feature.Raids, 306001, 506003),
            InletType.ShowdownArena => (Feature.Showdown, 320501, 506002),
            _ => null,
        };
        Owner.SetActive(visibleEntry != null);
        if (visibleEntry is not { } entry)
        {
            return;
        }
        openState = PlayerSys.GetInstance().CheckFunctionOpened(entry.Function);
        Controls.Get<Label>("Text_Name").Text = Text(entry.NameText);
        Controls.Get<Label>("Text_Desc").Text = Text(entry.AboutText);
        Controls.Get("Text_Desc").SetActive(entry.AboutText != entry.NameText); // don't show the same text twice
        Controls.Get("GO_Lock").SetActive(!openState);
        Controls.Get("GO_Lock").SetCaption(PlayerSys.GetInstance().DescribeMissing(entry.Function));
        Controls.ShowWhile("Image_RedPoint", () => openState && HasReward((InletType)index));
        HideSelect();
    }

    public void ShowSelect() => Show(isSelected: true, "type/", $"type{index + 1}.png");

    public void HideSelect() => Show(isSelected: false, "UnSel/", $"_type{index + 1}.png");

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(OnButtonSelfItemClick);

    /// <summary>Whether a reward box can be opened.</summary>
    private static bool HasReward(InletType kind) => kind switch
    {
        InletType.Plunder => PlunderArenaSys.GetInstance().CheckPlunderTaskHasReward(),
        InletType.ShowdownArena => ArenaSys.GetInstance().RewardBoxState == ArenaSys.BoxIsFull,
        _ => false,
    };

    private void Show(bool isSelected, string folder, string icon)
    {
        Controls.Get("Image_Select").SetActive(isSelected);
        Controls.Get<Label>("Text_Name").Color = isSelected ? selectColor : normalColor;
        Controls.Get<Label>("Text_Desc").Color = isSelected ? selectColor : normalColor;
        Controls.Get<Image>("Image_Icon").Sprite = UIResourcesMgr_Base.GetIconFromPath($"UI/Battle/Sprite/{folder}", icon);
    }

    private void OnButtonSelfItemClick()
    {
        if (!BattleInletPage.WarnIfSearching())
        {
            InletItemClickEvent?.Invoke(index, openState);
        }
    }
}
