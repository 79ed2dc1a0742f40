using System.Collections;
using Vantor.Sys.Mall;
using Vantor.UI.Account;

namespace Vantor.UI.Mall;

/// <summary>The page of a pass. Progress leads from step to step, each with free rewards and premium ones.</summary>
public abstract class ContentBase : SkinPart
{
    protected const int EndsIn = 520009;
    protected const int Collect = 520022;

    private List<PassStep> _pointList = [];

    public abstract int Progress { get; }

    /// <summary>The premium rewards are open.</summary>
    public abstract bool HasPremium { get; }

    /// <summary>Rewards can be taken.</summary>
    public virtual bool IsRunning => true;

    /// <summary>The way to the next step fills little by little, not only when that is reached.</summary>
    public virtual bool FillsGradually => false;

    /// <summary>Its name and its help.</summary>
    protected abstract FunctionOpenType Feature { get; }

    /// <summary>The offer in the mall that opens the premium rewards.</summary>
    protected abstract int MallId { get; }

    protected abstract IEnumerable<PassStep> Steps { get; }

    /// <summary>A bit for each step whose rewards have been taken.</summary>
    protected abstract (ulong Free, ulong Premium) Taken { get; }

    /// <summary>The row that is seen first while nothing can be taken.</summary>
    protected virtual int Next => 0;

    protected virtual string ProgressText => Progress.ToString();

    /// <summary>The store's product for that offer.</summary>
    protected virtual int Product => SchemeMgr.singleton.GetMallInfoMgr().GetMall_BattlePassInfo(MallId)!.pc_id;

    /// <summary>What its rows are made from.</summary>
    protected virtual AssetInfo Row => ABResourcesFolder.GetInstance().UI.Mall.BattlePass.Prefab.ArenaPassPointItem_prefab;

    private InfiniteScrollView2 Rows => Controls.Get<InfiniteScrollView2>("Content");

    /// <summary>The player has this pass.</summary>
    public abstract bool CheckOpened();

    public void Show(bool isShow) => Owner.SetActive(isShow);

    /// <summary>It has become the shown page, or there is something new to show.</summary>
    public void OnRefresh() => RefreshUI(isRefresh: false);

    /// <summary>Rewards of a step have been taken.</summary>
    /// <param name="opt">Which of them: see <see cref="BattlePassSys"/>.</param>
    public virtual void OnGetReward(int opt, int index)
    {
        GetRewardByType(opt, index);
        RefreshUI(isRefresh: true);
    }

    public BPItemState StateOf(PassStep step, bool isPremium)
    {
        var taken = isPremium ? Taken.Premium : Taken.Free;
        return (taken & (1UL << step.Index)) != 0 ? BPItemState.BP_Got
            : Progress < step.Goal || step.OpensAt > SysMgr.Now || (isPremium && !HasPremium) ? BPItemState.BP_Lock
            : BPItemState.BP_Available;
    }

    protected abstract BattlePassPointItem RowOf(SceneObject cell);

    protected override void Created()
    {
        Rows._OnItemShow += (cell, index) => RowOf(cell).Init(this, _pointList[index], index == 0 ? 0 : _pointList[index - 1].Goal);
        Controls.OnClick("Btn_Help", () => UIMgr.instance.OpenPanel<HelpPanel>().Show(Feature));
        Controls.OnClick("Btn_Premium", () => MallSys.GetInstance().Purchase(Product, Text(SchemeMgr.singleton.GetAccountInfoMgr().GetGetFunctionName(Feature))));
    }

    /// <param name="isRefresh">The list stays where the player has scrolled to.</param>
    protected virtual void RefreshUI(bool isRefresh)
    {
        _pointList = [.. Steps];
        Controls.Get<Label>("Text_Lv").Text = ProgressText;
        Controls.Get("Btn_Premium").SetActive(IsRunning && !HasPremium);
        Rows.Init(_pointList.Count, Row.LoadTemplate(), isRefresh);
        if (!isRefresh && IsRunning && Owner.ActiveInHierarchy)
        {
            StartRoutine(SetPos());
        }
    }

    /// <summary>All that can be taken.</summary>
    protected IEnumerable<BPReward> GetAllAvailableReward() => IsRunning ? Steps.SelectMany(AvailableOf) : [];

    /// <summary>One entry for all of a kind.</summary>
    protected static void ShowRewards(IEnumerable<BPReward> rewards) =>
        RewardInfo.ShowGained(rewards.GroupBy(static reward => reward.Id).Select(static same => new QuestReward { ItemId = same.Key, Num = same.Sum(static reward => reward.Num) }));

    private void GetRewardByType(int opt, int index) =>
        ShowRewards(Steps.First(step => step.Index == index).Rewards.Where(reward => (opt & (reward.Type == 0 ? BattlePassSys.Free : BattlePassSys.Premium)) != 0));

    private IEnumerable<BPReward> AvailableOf(PassStep step) => step.Rewards.Where(reward => StateOf(step, isPremium: reward.Type != 0) == BPItemState.BP_Available);

    private int GetAvailableRewardIdx() => _pointList.FindIndex(step => AvailableOf(step).Any()) is >= 0 and var waiting ? waiting : Next;

    /// <summary>To what can be taken, as soon as the list has found its room.</summary>
    private IEnumerator SetPos()
    {
        yield return null;
        Rows.SetContentPosByItemId(GetAvailableRewardIdx());
    }
}
