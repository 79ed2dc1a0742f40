using Vantor.Battle.Services;

namespace Vantor.Battle.Kinds;

/// <summary>The first battle that a new player sees. The tutorial leads him through it.</summary>
internal static class NewcomerBattle
{
    public static readonly BattleKind Kind = new(E_CombatType.NewcomerGuide)
    {
        Server = static dungeons => new BuiltInServer_NewcomerGuide(dungeons is [] ? [14, 15] : dungeons),
        Process = E_ProcessType.Built_In,
        IsGuided = true,
        OpponentName = 121,
        PreparationTime = 0,
        CanBeLeft = false,
        HidesPower = true,
        KeepsPanels = true,
        Pace = BattlePace.AsSet,
        Reward = 1207,
        Shown = Training.Tell,
    };
}
