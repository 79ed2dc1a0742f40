namespace Vantor.UI.UIAnimation;

/// <summary>An animation of the table under the index by which an object plays it.</summary>
public readonly record struct UIAnimationCtrlInfo(int IndexId, int AnimationId);
