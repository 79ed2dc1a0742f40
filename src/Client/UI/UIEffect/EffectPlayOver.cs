namespace Vantor.UI.UIEffect;

/// <summary>A part of an effect has come to its end.</summary>
public delegate void EffectPlayOver();
