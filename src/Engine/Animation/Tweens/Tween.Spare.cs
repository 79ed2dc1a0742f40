namespace Vantor.Engine;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public abstract partial class Tween
{
    public void Pause() => IsPlaying = false;
}
