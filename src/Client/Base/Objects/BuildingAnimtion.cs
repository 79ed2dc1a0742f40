namespace Vantor.Game.Building;

/// <summary>Turns a part of a building to another direction from time to time.</summary>
public sealed class BuildingAnimtion : Component
{
    private Tween? tween;

    /// <summary>Whether the next step is a pause; otherwise it is a turn.</summary>
    private bool waiting = true;

    /// <summary>Whether the part stays as it is.</summary>
    private bool stopStep;

    /// <summary>Starts the next step: a pause, or a turn by a multiple of 45 degrees.</summary>
    public void ChangeStatus()
    {
        if (stopStep)
        {
            tween?.Kill();
            return;
        }
        var heading = Transform.LocalEulerAngles.Y;
        if (waiting)
        {
            animPath(heading, Random.Shared.Next(6, 12), waiting);
        }
        else
        {
            animPath(heading + (Random.Shared.Next(1, 8) * 45), Random.Shared.Next(2, 4), waiting);
        }
    }

    public void Stop()
    {
        stopStep = true;
        tween?.Kill();
    }

    /// <summary>Starts the animation again.</summary>
    public void SetInfo()
    {
        tween?.Kill();
        stopStep = false;
        ChangeStatus();
    }

    protected override void Started() => SetInfo();

    protected override void Destroyed() => Stop();

    private void animPath(float heading, int seconds, bool wasWaiting) =>
        tween = Transform.TweenLocalRotation(new Vector3(0, heading, 0), seconds).OnComplete(() =>
        {
            waiting = !wasWaiting;
            ChangeStatus();
        });
}
