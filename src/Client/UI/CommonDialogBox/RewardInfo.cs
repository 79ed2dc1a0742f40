using ItemMsg;
using Vantor.Controller.Sound;
using Vantor.Sys.Item;
using Vantor.UI.Battle.BattleInlet;
using Vantor.UI.Item;
using Vantor.UI.UIAnimation;

namespace Vantor.UI.CommonDialogBox;

/// <summary>
/// The panel that shows rewards, usually those that the player has just gained. Features that show something afterwards listen for
/// <see cref="SysMessageTypes.SMT_UI_RewardClosed"/>.
/// </summary>
public partial class RewardInfo : UIBase_Info
{
    /// <summary>The group of the skin's animations that opens the panel.</summary>
    private const int _openAnimation = 16;
    private const float _openingSeconds = 0.3f;

    /// <summary>
    /// The group of the skin's animations that rotates the light behind the rewards. It is only played with a graphics card,
    /// because it redraws the whole screen in every frame.
    /// </summary>
    private const int _lightAnimation = 17;

    /// <summary>Maximum number of visible lines. More lines scroll.</summary>
    private const int _maxLines = 3;

    private const int _fanfareSound = 717;

    /// <summary>Size of enlarged icons, before they are scaled to the cell. The usual size is 120.</summary>
    private const float _enlargedIconSize = 144;

    /// <summary>Up to this number, rewards are shown large, and with their names if the skin has a label for them.</summary>
    private const int _maxLargeCells = 5;
    private const float _largeCellSize = 124;
    private static readonly Vector2 _roomForNames = new(48, 60);

    /// <summary>Id of the first reward that the player can use at once; 0 for none.</summary>
    private int _usableItemId;

    private GridLayout _grid = null!;
    private Vector2 _usualCell;
    private Vector2 _usualSpacing;

    protected SceneObject GO_Rewards { get; private set; } = null!;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.CommonDialogBox.RewardTip.Prefab.RewardTip_prefab;

    public override void OnCreate()
    {
        GO_Rewards = Controls.Get("GO_Rewards");
        _grid = GO_Rewards.GetComponent<GridLayout>()!;
        (_usualCell, _usualSpacing) = (_grid.CellSize, _grid.Spacing);
        OnSurfaceClick("Image_Base", OnBaseClick);
        Controls.Get("GO_Tip").GetOrAddComponent<Button>();
        OnSurfaceClick("GO_Tip", OnBaseClick); // a click between the rewards closes the panel, too
        if (Controls.GetObject("Btn_Open") != null)
        {
            Controls.OnClick("Btn_Open", ShowRewardInBag);
        }
    }

    /// <summary>Opens the panel with what the player has just gained.</summary>
    public static void ShowGained(IEnumerable<QuestReward> rewards) => UIMgr.instance.OpenPanel<RewardInfo>().ShowItemList([.. rewards], Text(SharedTexts.Rewards), "");

    public static void ShowGained(IEnumerable<ITEM_INFO> items, IEnumerable<RESOURCE_INFO> resources) =>
        UIMgr.instance.OpenPanel<RewardInfo>().ShowRewards(Text(SharedTexts.Rewards), "", items, resources);

    /// <summary>Shows items and resources. Entries with a count of 0 are left out.</summary>
    /// <param name="isOpen">Whether the rewards are marked as already received.</param>
    /// <param name="isFullCell">Whether the icons are larger than usual.</param>
    public void ShowRewards(
        string Title, string Comment, IEnumerable<ITEM_INFO>? Items, IEnumerable<RESOURCE_INFO>? Resources, bool isOpen = false, bool isFullCell = false) =>
        ShowItemList(
            [
                .. (Items ?? []).Where(static item => item.Count > 0).Select(static item => Reward((int)item.ItemId, item.Count)),
                .. (Resources ?? []).Where(static resource => resource.Count > 0).Select(static resource => Reward(-resource.ResourceType, resource.Count)),
            ],
            Title, Comment, isOpen, isFullCell);

    /// <param name="Rewards">The items; null changes only the texts. A negative id stands for a resource, such as -1 for gold.</param>
    /// <param name="isShow">Whether the rewards are marked as already received.</param>
    /// <param name="isFullCell">Whether the icons are larger than usual.</param>
    public void ShowItemList(QuestReward[]? Rewards, string Title, string Comment, bool isShow = false, bool isFullCell = false)
    {
        Controls.Get<Label>("Text_Title").Text = Title;
        var comment = Controls.Get<Label>("Text_Comment");
        comment.Text = Comment;
        comment.Owner.SetActive(Comment != "");
        if (Rewards == null)
        {
            return;
        }
        CleanUpItem();
        var nameTemplate = Rewards.Length <= _maxLargeCells ? Controls.GetObject("Text_RewardName") : null;
        _grid.CellSize = Rewards.Length <= _maxLargeCells ? new Vector2(_largeCellSize) : _usualCell;
        _grid.Spacing = nameTemplate == null ? _usualSpacing : _roomForNames;
        var cells = new List<GoodsItem>();
        for (var i = 0; i < Rewards.Length; i++)
        {
            var cell = SceneObject.Instantiate(GoodsItem.Template, GO_Rewards.Transform).AddComponent<GoodsItem>();
            cell.ExplainOnClick();
            cell.SetEmploy(isShow); // marks the reward as already received
            cell.InitItem(i, Rewards[i].ItemId, Rewards[i].Num);
            cell.FitTo(_grid.CellSize.X);
            if (isFullCell)
            {
                cell.ResetIconSize(_enlargedIconSize, _enlargedIconSize);
            }
            if (nameTemplate != null)
            {
                cell.ShowName(nameTemplate);
            }
            cells.Add(cell);
        }
        Appear(cells.Take(FitHeight(Rewards.Length)));
    }

    /// <summary>Shows a button that leads to the bag if the player can use a reward there at once.</summary>
    public void OfferToUseReward()
    {
        _usableItemId = Enumerable.Range(0, GO_Rewards.Transform.ChildCount).Select(index => GetGoodsItem(index)!.itemId).FirstOrDefault(ItemSys.CanUseInBag);
        Controls.Get("GO_Open").SetActive(_usableItemId > 0);
    }

    /// <summary>Removes all rewards from the panel.</summary>
    public void CleanUpItem() => GO_Rewards.DestroyAllChildNow();

    /// <summary>Returns the cell of a reward. <paramref name="ItemId"/> is its index in the panel, not the id of the item.</summary>
    public GoodsItem? GetGoodsItem(int ItemId) => GO_Rewards.Transform.Child(ItemId).Owner.GetComponent<GoodsItem>();

    public override float OnOpenAnimation()
    {
        SoundController.singleton.PlaySound(_fanfareSound, source: null);
        var animations = SkinObject.GetComponent<UIAnimationGroupCtrl>()!;
        animations.Play(_openAnimation);
        if (Loop.Platform.Gpu is { IsSoftware: false })
        {
            animations.Play(_lightAnimation);
        }
        return _openingSeconds;
    }

    public override void OnClosed()
    {
        base.OnClosed();
        Post(SysMessageTypes.SMT_UI_RewardClosed);
    }

    private static QuestReward Reward(int itemId, long count) => new() { ItemId = itemId, Num = (int)Math.Min(count, int.MaxValue) };

    /// <summary>
    /// Makes the panel as high as its cells, up to the maximum number of lines. Returns the number of cells that are visible
    /// without scrolling.
    /// </summary>
    protected int FitHeight(int count)
    {
        var cellDistance = _grid.CellSize + _grid.Spacing;
        var columns = Math.Max(1, (int)((((RectTransform)GO_Rewards.Transform).Size.X + _grid.Spacing.X) / cellDistance.X));
        var lines = Math.Clamp((count + columns - 1) / columns, 1, _maxLines);
        var scrollView = Controls.Get<LayoutElement>("SV_Rewards");
        scrollView.Min = scrollView.Preferred = scrollView.Preferred with { Y = lines * cellDistance.Y };
        return lines * columns;
    }

    /// <summary>Lets the cells appear one after another, all of them within a second.</summary>
    private static void Appear(IEnumerable<GoodsItem> cells)
    {
        const float firstDelay = 0.2f;
        const float longestPause = 0.08f;
        const float totalTime = 0.6f;
        var shown = cells.ToList();
        var pause = Math.Min(longestPause, totalTime / Math.Max(shown.Count, 1));
        foreach (var (index, cell) in shown.Index())
        {
            cell.PlayEffect(firstDelay + (index * pause));
        }
    }

    private void ShowRewardInBag()
    {
        Close();
        var bag = UIMgr.instance.OpenPanel<ItemViewPanel>();
        bag.RequestItemData(BagCells.All);
        bag.SelectSingleItem(_usableItemId);
    }

    private void OnBaseClick()
    {
        Close();
        if (UIMgr.instance.PanelOpened<BattleInletPanel>())
        {
            Post(SysMessageTypes.SMT_UI_HomeLandDefRewardClose); // the page for the Homeland Defence then returns to the current stage
        }
    }
}
