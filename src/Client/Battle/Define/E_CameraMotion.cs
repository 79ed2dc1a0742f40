namespace Vantor.Battle.Define;

/// <summary>How the camera is shaken.</summary>
public enum E_CameraMotion
{
    /// <summary>With a strength, speed and duration that are set for each shake.</summary>
    Custom,
}
