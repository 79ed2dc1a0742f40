namespace Vantor.UI.UIAnimation.CurveAnimation;

/// <summary>
/// The property that a curve changes. Positions are offsets from the original position, scales are factors of the original scale, and rotations are
/// angles in degrees.
/// </summary>
public enum CurveAnimationType
{
    Position_X = 0,
    Position_Y = 1,
    Rotate_X = 3,
    Rotate_Y = 4,
    CanvasGroupFade = 5,
    Scale_X = 6,
    Scale_Y = 7,
    ImageFade = 8,
    FillAmount = 9,
    Rotate_Z = 10,
}
