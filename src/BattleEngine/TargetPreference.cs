namespace Vantor.BattleEngine;

/// <summary>Which targets a unit or a skill prefers, as in the design tables. Any other value stands for the nearest unit.</summary>
internal enum TargetPreference
{
    Nearest = 1,
    Heroes = 2,
    Buildings = 3,

    /// <summary>Buildings. Those that produce or store resources come last.</summary>
    ResourcesLast = 4,

    /// <summary>Buildings, with towers last.</summary>
    TowersLast = 5,

    /// <summary>Buildings, the farthest first.</summary>
    FarthestBuildings = 6,

    /// <summary>Heroes, the one with the least health first.</summary>
    WeakestHeroes = 7,
}
