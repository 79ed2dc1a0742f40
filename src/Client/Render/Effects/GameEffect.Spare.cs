namespace Vantor.Render;

/// <content>These members are ready for use, but nothing calls them yet. The effect's size and direction can only be set before it ends.</content>
public sealed partial class GameEffect
{
    public void SetScale(Vector3 scale) => inst!.Transform.LocalScale = scale;

    public void SetRotation(Quaternion rotation) => inst!.Transform.Rotation = rotation;

    public void SetLocalEulerAngles(Vector3 angles) => inst!.Transform.LocalEulerAngles = angles;

    /// <summary>Sets a callback that is called once, when the effect ends. It isn't called if the effect is destroyed together with its parent.</summary>
    public void SetCallback(Action? callback) => _callback = callback;

    /// <summary>Sets a callback that is called once, when the effect becomes visible after its delay.</summary>
    public void SetDelayCallback(Action? callback) => _delayCallback = callback;
}
