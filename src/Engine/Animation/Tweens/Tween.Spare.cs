namespace Vantor.Engine;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class Tween
{
    public void Pause() => IsPlaying = false;
}
