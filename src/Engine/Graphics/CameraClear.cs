namespace Vantor.Engine;

/// <summary>What a camera wipes off its target before it draws.</summary>
public enum CameraClear
{
    Color,
    Depth,
    Nothing,
}
