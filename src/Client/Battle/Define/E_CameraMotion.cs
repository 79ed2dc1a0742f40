namespace Vantor.Battle.Define;

/// <summary>How the camera is shaken.</summary>
public enum E_CameraMotion
{
    /// <summary>As set by the behaviour.</summary>
    Custom,
}
