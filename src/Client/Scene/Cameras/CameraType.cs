namespace Vantor.Game;

/// <summary>The modes of a <see cref="CameraController2"/>.</summary>
public enum CameraType
{
    /// <summary>The player drags the ground.</summary>
    Drag,

    /// <summary>The camera follows an object.</summary>
    Follow,
}
