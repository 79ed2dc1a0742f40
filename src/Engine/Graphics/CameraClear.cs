namespace Vantor.Engine;

/// <summary>What a camera clears in its target before it draws.</summary>
public enum CameraClear
{
    Color,
    Depth,
    Nothing,
}
