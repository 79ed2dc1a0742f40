namespace Vantor.Engine;

/// <summary>What a camera clears in its target before it draws.</summary>
public enum CameraClear
{
    /// <summary>The picture, which gets the background colour, and the depth buffer.</summary>
    Color,

    /// <summary>Only the depth buffer, so that new objects cover everything that was drawn before.</summary>
    Depth,
    Nothing,
}
