namespace Vantor.UI.UIAnimation;

/// <summary>An animation of an object: the index by which the object plays it, and its id in the table of interface animations.</summary>
public readonly record struct UIAnimationCtrlInfo(int IndexId, int AnimationId);
