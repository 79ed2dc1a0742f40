namespace Vantor.Game.WorldMap;

/// <summary>The key of a value that a task needs. The <see cref="DelayTaskManager"/> stores the value, which has the type <typeparamref name="T"/>.</summary>
public sealed record TaskParamKey<T>(string Name);
