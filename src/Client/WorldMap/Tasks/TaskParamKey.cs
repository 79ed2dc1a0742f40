namespace Vantor.Game.WorldMap;

/// <summary>The key of a value that a task needs. The <see cref="DelayTaskManager"/> stores the value.</summary>
public sealed record TaskParamKey<T>(string Name);
