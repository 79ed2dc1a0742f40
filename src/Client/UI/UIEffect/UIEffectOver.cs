namespace Vantor.UI.UIEffect;

/// <summary>All steps of an effect are over.</summary>
public delegate void UIEffectOver(WorkingData aWorkingData);
