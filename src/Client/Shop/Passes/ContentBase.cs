using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <summary>One of the passes, as its page shows it.</summary>
public abstract class ContentBase
{
    protected const int EndsIn = 520009;
    protected const int Collect = 520022;

    public static readonly ContentBase[] All = [new BattlePassContent(), new ArenaRankPassContent(), new TopArenaPassContent(), new LordLvGiftContent()];

    public abstract BattlePassType Type { get; }

    /// <summary>Its help, like the next two.</summary>
    public abstract FunctionOpenType Feature { get; }

    /// <summary>A text, like the next one.</summary>
    public abstract int Name { get; }

    public abstract int ProgressName { get; }

    /// <summary>Told by a premium reward that isn't open.</summary>
    public virtual int LockedTip => 150092;

    /// <summary>The store's product that opens the premium rewards.</summary>
    public virtual int Product => SchemeMgr.singleton.GetMallInfoMgr().GetMall_BattlePassInfo(MallId)!.pc_id;

    /// <summary>The player has this pass.</summary>
    public abstract bool CheckOpened();

    public virtual bool IsRunning => true;

    public abstract int Progress { get; }

    public virtual string ProgressText => Progress.ToString();

    public abstract IEnumerable<PassStep> Steps { get; }

    public virtual int Tip => Collect;

    /// <summary>Counted down with a text; null for a pass without an end.</summary>
    public virtual (long Seconds, int Text)? Time => null;

    /// <summary>What its rows are made from.</summary>
    public virtual AssetInfo Row => ABResourcesFolder.GetInstance().UI.Mall.BattlePass.Prefab.BattlePassPointItem_prefab;

    /// <summary>Points that are on sale now.</summary>
    public virtual int PointsForSale => 0;

    public abstract bool HasPremium { get; }

    public bool HasReward => CheckOpened() && Steps.Any(step => OptionFor(step) != 0);

    /// <summary>The offer in the mall that opens the premium rewards.</summary>
    protected abstract int MallId { get; }

    protected abstract (ulong Free, ulong Premium) Taken { get; }

    /// <param name="option">See <see cref="BattlePassSys"/>.</param>
    public abstract void Claim(int index, int option);

    public virtual BattlePassPointItem RowOf(SceneObject cell) => cell.GetOrAddComponent<BattlePassPointItem>();

    public BPItemState StateOf(PassStep step, bool isPremium)
    {
        var taken = isPremium ? Taken.Premium : Taken.Free;
        return (taken & (1UL << step.Index)) != 0 ? BPItemState.BP_Got
            : !IsRunning || Progress < step.Goal || step.OpensAt > SysMgr.Now || (isPremium && !HasPremium) ? BPItemState.BP_Lock
            : BPItemState.BP_Available;
    }

    /// <summary>What of a step can be taken now, or 0.</summary>
    public int OptionFor(PassStep step) => (StateOf(step, isPremium: false) == BPItemState.BP_Available ? BattlePassSys.Free : 0)
        | (StateOf(step, isPremium: true) == BPItemState.BP_Available ? BattlePassSys.Premium : 0);
}
