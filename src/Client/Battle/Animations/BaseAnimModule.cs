namespace Vantor.Battle.Animations;

/// <summary>How an actor behaves in one of his states.</summary>
public abstract class BaseAnimModule;
