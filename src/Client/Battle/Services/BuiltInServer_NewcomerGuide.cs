namespace Vantor.Battle.Services;

/// <summary>The first battle that a new player sees.</summary>
public sealed class BuiltInServer_NewcomerGuide(int[] dungeons) : BuiltInServer(E_CombatType.NewcomerGuide, 180_000, 0b111100, dungeons);
