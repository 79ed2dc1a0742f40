namespace Vantor.Game;

/// <summary>What a <see cref="CameraController2"/> does.</summary>
public enum CameraType
{
    /// <summary>The player drags the ground.</summary>
    Drag,

    /// <summary>The camera stays with an object.</summary>
    Follow,
}
