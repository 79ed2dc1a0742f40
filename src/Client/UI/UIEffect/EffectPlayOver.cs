namespace Vantor.UI.UIEffect;

/// <summary>Called when the state of an effect's animator is over.</summary>
public delegate void EffectPlayOver();
