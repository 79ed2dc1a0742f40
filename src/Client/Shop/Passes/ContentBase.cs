using System.Collections;
using Vantor.Sys.Mall;
using Vantor.UI.Account;

namespace Vantor.UI.Mall;

/// <summary>Base class of the pages of passes. A pass has steps with free and premium rewards, which open with the player's progress.</summary>
public abstract class ContentBase : SkinPart
{
    /// <summary>Id of the text "You have reached every reward!"</summary>
    protected const int AllReachedText = 520023;

    private const int _collectPointsText = 520022;

    /// <summary>The steps of the pass, which some names call points.</summary>
    private List<PassStep> _pointList = [];

    /// <summary>The player's progress, in the unit of the steps' goals: points, victories or levels.</summary>
    public abstract int Progress { get; }

    /// <summary>Whether the player has unlocked the premium rewards.</summary>
    public abstract bool HasPremium { get; }

    /// <summary>Whether the pass is running, so that rewards can be claimed.</summary>
    public virtual bool IsRunning => true;

    /// <summary>Whether the bar to the next step fills gradually.</summary>
    public virtual bool ShowsProgressBetweenSteps => false;

    /// <summary>The feature whose help text and name the page shows.</summary>
    protected abstract FunctionOpenType Function { get; }

    /// <summary>Id of the mall offer that unlocks the premium rewards.</summary>
    protected abstract int MallId { get; }

    protected abstract IEnumerable<PassStep> Steps { get; }

    /// <summary>Flags of the claimed rewards, with one bit per step.</summary>
    protected abstract (ulong Free, ulong Premium) ClaimedFlags { get; }

    protected virtual string ProgressText => Progress.ToString();

    /// <summary>Id of the text that asks the player to collect points, or that says that every reward is reached.</summary>
    protected int ProgressHint => Progress < Steps.Last().Goal ? _collectPointsText : AllReachedText;

    /// <summary>The store's product id of the offer that unlocks the premium rewards.</summary>
    protected virtual int Product => SchemeMgr.singleton.GetMallInfoMgr().GetMall_BattlePassInfo(MallId)!.pc_id;

    /// <summary>The skin of the rows.</summary>
    protected virtual AssetInfo RowSkin => ABResourcesFolder.GetInstance().UI.Mall.BattlePass.Prefab.ArenaPassPointItem_prefab;

    private InfiniteScrollView2 Rows => Controls.Get<InfiniteScrollView2>("Content");

    /// <summary>Whether the pass is open to the player. If not, the tab of the page is hidden.</summary>
    public abstract bool CheckOpened();

    public void Show(bool isShow) => Owner.SetActive(isShow);

    /// <summary>Updates the page, and scrolls to the first reward that can be claimed.</summary>
    public void OnRefresh() => RefreshUI(isRefresh: false); // true would keep the list's scroll position

    /// <summary>Shows the rewards that the player has claimed.</summary>
    /// <param name="opt">
    /// Which rewards of the step: 1 the free ones, 2 the premium ones, 3 both. Only the activity pass accepts 0, for the rewards of all steps.
    /// </param>
    public virtual void OnGetReward(int opt, int index)
    {
        GetRewardByType(opt, index);
        RefreshUI(isRefresh: true);
    }

    /// <summary>Returns the state of a step's free or premium rewards.</summary>
    public BPItemState StateOf(PassStep step, bool isPremium)
    {
        var claimed = isPremium ? ClaimedFlags.Premium : ClaimedFlags.Free;
        if ((claimed & (1UL << step.Index)) != 0)
        {
            return BPItemState.BP_Got;
        }
        var isLocked = Progress < step.Goal || step.OpensAt > SysMgr.Now || (isPremium && !HasPremium);
        return isLocked ? BPItemState.BP_Lock : BPItemState.BP_Available;
    }

    protected abstract BattlePassPointItem GetRow(SceneObject cell);

    protected override void Created()
    {
        Rows._OnItemShow += (cell, index) => GetRow(cell).Init(this, _pointList[index], index == 0 ? 0 : _pointList[index - 1].Goal);
        Controls.OnClick("Btn_Help", () => UIMgr.instance.OpenPanel<HelpPanel>().Show(Function));
        Controls.OnClick("Btn_Premium", () => MallSys.GetInstance().Purchase(Product, Text(SchemeMgr.singleton.GetAccountInfoMgr().GetGetFunctionName(Function))));
    }

    /// <param name="isRefresh">Whether the list keeps its scroll position.</param>
    protected virtual void RefreshUI(bool isRefresh)
    {
        _pointList = [.. Steps];
        Controls.Get<Label>("Text_Lv").Text = ProgressText;
        Controls.Get("Btn_Premium").SetActive(IsRunning && !HasPremium);
        Rows.Init(_pointList.Count, RowSkin.LoadTemplate(), isRefresh);
        if (!isRefresh && IsRunning && Owner.ActiveInHierarchy)
        {
            StartRoutine(SetPos());
        }
    }

    /// <summary>Returns all rewards that the player can claim.</summary>
    protected IEnumerable<BPReward> GetAllAvailableReward() => IsRunning ? Steps.SelectMany(AvailableOf) : [];

    /// <summary>Shows the gained items, with one entry for each kind of item.</summary>
    protected static void ShowRewards(IEnumerable<BPReward> rewards) =>
        RewardInfo.ShowGained(rewards.GroupBy(static reward => reward.Id).Select(static sameItem => new QuestReward { ItemId = sameItem.Key, Num = sameItem.Sum(static reward => reward.Num) }));

    /// <summary>Shows the rewards that the player has claimed from a step.</summary>
    private void GetRewardByType(int opt, int index) =>
        ShowRewards(Steps.First(step => step.Index == index).Rewards.Where(reward => (opt & (reward.Type == 0 ? BattlePassSys.Free : BattlePassSys.Premium)) != 0));

    private IEnumerable<BPReward> AvailableOf(PassStep step) => step.Rewards.Where(reward => StateOf(step, isPremium: reward.Type != 0) == BPItemState.BP_Available);

    private int GetAvailableRewardIdx() => Math.Max(_pointList.FindIndex(step => AvailableOf(step).Any()), 0);

    /// <summary>Scrolls to the first reward that can be claimed. Waits a frame, until the list has its size.</summary>
    private IEnumerator SetPos()
    {
        yield return null;
        Rows.SetContentPosByItemId(GetAvailableRewardIdx());
    }
}
