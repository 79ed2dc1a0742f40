namespace Vantor.LocalServices;

/// <summary>A pass that runs as long as a season of an arena.</summary>
internal abstract class ArenaPassArea(Session session) : Area(session)
{
    /// <summary>The steps of the pass in order. The index of a step is its bit in <see cref="Taken"/>.</summary>
    protected abstract IReadOnlyList<Step> Steps { get; }

    /// <summary>The rewards that the player has taken, as flags of <see cref="PassFlags"/>.</summary>
    protected abstract (ulong Free, ulong Premium) Taken { get; set; }

    /// <summary>Rewards that the player has reached and not taken.</summary>
    protected List<QuestReward> Left => [.. Steps.SelectMany((step, index) => PassFlags.RewardsOf(step.Rewards, OptionFor(step, index)))];

    public void OpenPremium()
    {
        Taken = (Taken.Free, Taken.Premium | PassFlags.IsOpen);
        Tell();
    }

    public abstract void Tell();

    protected Refusal Claim(int index, int option)
    {
        var step = Steps.ElementAtOrDefault(index);
        if (option == 0 || (OptionFor(step, index) & option) != option)
        {
            return Refusal.Unknown;
        }
        var (free, premium) = PassFlags.Of(option, index);
        Taken = (Taken.Free | free, Taken.Premium | premium);
        Purse.Gain([.. PassFlags.RewardsOf(step.Rewards, option)]);
        return Refusal.None;
    }

    private int OptionFor(Step step, int index) => step.IsReached ? PassFlags.OptionFor(Taken.Free, Taken.Premium, index) : 0;

    protected readonly record struct Step(List<BPReward> Rewards, bool IsReached);
}
