namespace Vantor.UI.UIEffect;

/// <summary>Called when a part of an effect is over.</summary>
public delegate void EffectPlayOver();
