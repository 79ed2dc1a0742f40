namespace Vantor.Engine;

/// <summary>What a camera clears in its target before it draws.</summary>
public enum CameraClear
{
    /// <summary>The whole picture and its depths. The picture gets the background colour.</summary>
    Color,

    /// <summary>Only the depths, so that new objects cover everything that was drawn before.</summary>
    Depth,
    Nothing,
}
