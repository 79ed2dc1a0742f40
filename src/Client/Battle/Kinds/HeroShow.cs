using Vantor.Battle.Services;

namespace Vantor.Battle.Kinds;

/// <summary>Heroes show what they can do.</summary>
internal static class HeroShow
{
    public static readonly BattleKind Kind = new(E_CombatType.HeroShow)
    {
        Server = static _ => new BuiltInServer_HeroShow([12, 13]),
        Process = E_ProcessType.Built_In,
        StartsWhenLoaded = true,
        HomeDistance = 0,
        IsPicture = true,
    };
}
