namespace Vantor.BattleEngine;

/// <content>These members are ready for use, but nothing calls them yet.</content>
internal sealed partial class Battle
{
    /// <summary>Returns a new battle of the same kind, field size and duration, but without players, units, skills and buffs.</summary>
    public Battle CreateEmptyCopy()
    {
        var copy = new Battle(Id, Kind, Reports.ExId, Dice.Seed, Field.Width, Field.Height);
        copy.Outcome.SetTime(Outcome.Time);
        return copy;
    }

    /// <summary>Runs a frame of the usual length, see <see cref="SharedBattleRules.FrameTime"/>.</summary>
    public void Run() => Run(SharedBattleRules.FrameTime(Frame));
}
