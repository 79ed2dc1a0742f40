namespace Vantor.UI.UIEffect;

/// <summary>Called when an effect's animation has ended.</summary>
public delegate void EffectPlayOver();
