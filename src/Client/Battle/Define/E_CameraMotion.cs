namespace Vantor.Battle.Define;

/// <summary>How the camera is shaken.</summary>
public enum E_CameraMotion
{
    /// <summary>With the values from the behaviour's node.</summary>
    Custom,
}
