namespace Vantor.Game.Building;

/// <summary>Turns a part of a building to another heading now and then.</summary>
public sealed class BuildingAnimtion : Component
{
    private Tween? tween;
    private bool waiting = true;
    private bool stopStep;

    /// <summary>The next step: a pause, or a turn by some eighths of a circle.</summary>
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

    /// <summary>Begins again.</summary>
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
