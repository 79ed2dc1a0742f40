namespace Vantor.LocalServices;

/// <summary>Base class of passes, whose steps each have free and premium rewards.</summary>
internal abstract class RewardPassArea(Session session) : Area(session)
{
    /// <summary>The steps of the pass in order. The index of a step is its bit in <see cref="ClaimedFlags"/>.</summary>
    protected abstract IReadOnlyList<Step> Steps { get; }

    /// <summary>Flags of <see cref="PassFlags"/>: which rewards the player has claimed or got by mail, and whether the premium ones are unlocked.</summary>
    protected abstract (ulong Free, ulong Premium) ClaimedFlags { get; set; }

    /// <summary>Unlocks the premium rewards, which the player has bought.</summary>
    public virtual void UnlockPremium()
    {
        ClaimedFlags = (ClaimedFlags.Free, ClaimedFlags.Premium | PassFlags.PremiumUnlocked);
        SendPass();
    }

    /// <summary>Marks all rewards that the player can still claim as claimed, and returns them.</summary>
    public List<QuestReward> TakeUnclaimed() => [.. Steps.SelectMany((step, index) => Take(step, index, FindUnclaimed(step, index)))];

    /// <summary>Sends the pass to the client.</summary>
    public abstract void SendPass();

    /// <summary>Gives rewards of a step if the player can claim all of them.</summary>
    /// <param name="kinds">Which rewards: <see cref="PassFlags.Free"/>, <see cref="PassFlags.Premium"/> or both.</param>
    protected Refusal Claim(int index, int kinds)
    {
        var step = Steps.ElementAtOrDefault(index); // for an unknown index, a step that isn't reached
        if (kinds == 0 || (FindUnclaimed(step, index) & kinds) != kinds)
        {
            return Refusal.Unspecified;
        }
        Purse.Gain([.. Take(step, index, kinds)]);
        return Refusal.None;
    }

    /// <summary>Marks rewards of a step as claimed, and returns them.</summary>
    private IEnumerable<QuestReward> Take(Step step, int index, int kinds)
    {
        var (free, premium) = PassFlags.FlagsFor(kinds, index);
        ClaimedFlags = (ClaimedFlags.Free | free, ClaimedFlags.Premium | premium);
        return PassFlags.RewardsOf(step.Rewards, kinds);
    }

    /// <summary>Returns which rewards of a step can be claimed: <see cref="PassFlags.Free"/>, <see cref="PassFlags.Premium"/>, both, or 0.</summary>
    private int FindUnclaimed(Step step, int index) => step.IsReached ? PassFlags.FindUnclaimed(ClaimedFlags.Free, ClaimedFlags.Premium, index) : 0;

    protected readonly record struct Step(List<BPReward> Rewards, bool IsReached);
}
