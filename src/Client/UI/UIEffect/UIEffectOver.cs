namespace Vantor.UI.UIEffect;

/// <summary>Called when all steps of an effect are over.</summary>
/// <param name="aWorkingData">The effect.</param>
public delegate void UIEffectOver(WorkingData aWorkingData);
