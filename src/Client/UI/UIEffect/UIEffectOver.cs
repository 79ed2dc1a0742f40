namespace Vantor.UI.UIEffect;

/// <summary>Called when all steps of an effect are over.</summary>
public delegate void UIEffectOver(WorkingData aWorkingData);
