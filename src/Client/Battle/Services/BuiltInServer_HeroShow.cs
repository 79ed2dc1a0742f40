namespace Vantor.Battle.Services;

/// <summary>Heroes show what they can do.</summary>
public sealed class BuiltInServer_HeroShow(int[] dungeons) : BuiltInServer(E_CombatType.HeroShow, 180_000, 0b111100, dungeons);
