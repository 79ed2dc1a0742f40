namespace Vantor.Game.Building;

/// <summary>Turns a part of a building to another direction from time to time.</summary>
public sealed class BuildingAnimtion : Component
{
    private Tween? tween;

    /// <summary>Whether the next step is a pause; otherwise it is a turn.</summary>
    private bool waiting = true;

    /// <summary>Whether the animation has been stopped.</summary>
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
            var pauseSeconds = Random.Shared.Next(6, 12);
            animPath(heading, pauseSeconds, waiting);
        }
        else
        {
            var turnSeconds = Random.Shared.Next(2, 4);
            animPath(heading + (Random.Shared.Next(1, 8) * 45), turnSeconds, waiting);
        }
    }

    /// <summary>Ends the animation. The part keeps its direction.</summary>
    public void Stop()
    {
        stopStep = true;
        tween?.Kill();
    }

    /// <summary>Starts or restarts the animation.</summary>
    public void SetInfo()
    {
        tween?.Kill();
        stopStep = false;
        ChangeStatus();
    }

    protected override void Started() => SetInfo();

    protected override void Destroyed() => Stop();

    /// <summary>Turns the part, or keeps its direction during a pause. Then starts the next step.</summary>
    private void animPath(float heading, int seconds, bool isPause) =>
        tween = Transform.TweenLocalRotation(new Vector3(0, heading, 0), seconds).OnComplete(() =>
        {
            waiting = !isPause; // pauses and turns alternate
            ChangeStatus();
        });
}
