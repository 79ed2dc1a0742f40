using System.Collections;
using Vantor.Game.Map;

namespace Vantor.Controller.Scene;

/// <summary>
/// Prepares a view while clouds cover the screen. The work stops when the player leaves that view. If the work fails or takes too long, the player returns
/// to the previous view.
/// </summary>
internal sealed class CoveredWork(E_ViewStatus view)
{
    private const double _timeoutSeconds = 30;

    private Routine? _routine;

    /// <summary>Identifies work that hasn't begun yet, because the clouds are still closing; null for none.</summary>
    private object? _pending;

    /// <summary>
    /// Closes the clouds unless they are closed already, and starts the work when they cover the screen. Does nothing if they are already closing for it.
    /// </summary>
    public void StartCovered(Func<IEnumerator> steps)
    {
        var camera = CameraMove.GetInstance();
        if (_pending != null && camera.HasPendingChange)
        {
            return;
        }
        Cancel();
        var thisWork = _pending = new object();
        if (camera.IsMakingChange || !camera.LoadingSetFunction(Begin, cameraAnim: true))
        {
            Begin(); // the clouds are closed, or are closing for another change
        }

        void Begin()
        {
            if (_pending == thisWork)
            {
                Start(steps());
            }
        }
    }

    /// <summary>Starts the work at once, and keeps the clouds closed until it is done.</summary>
    public void Start(IEnumerator steps)
    {
        Cancel();
        CameraMove.GetInstance().KeepCloudsClosed(this);
        _routine = CameraMove.GetInstance().StartRoutine(RunSteps(steps));
    }

    public void Cancel()
    {
        _pending = null;
        if (_routine is { IsDone: false })
        {
            _routine.Stop();
            EndWork();
        }
    }

    /// <summary>Runs the steps. After an error or a timeout, returns to the previous view.</summary>
    private IEnumerator RunSteps(IEnumerator steps)
    {
        var end = Time.Now + _timeoutSeconds;
        var nestedSteps = new Stack<IEnumerator>([steps]);
        while (nestedSteps.Count > 0)
        {
            try
            {
                if (Time.Now > end)
                {
                    throw new TimeoutException("The map wasn't ready in time");
                }
                if (!nestedSteps.Peek().MoveNext())
                {
                    nestedSteps.Pop();
                    continue;
                }
            }
            catch (Exception error)
            {
                Log.Error(error, $"The view {view} couldn't be loaded");
                ReturnToPreviousView();
                yield break;
            }
            if (nestedSteps.Peek().Current is IEnumerator nested)
            {
                nestedSteps.Push(nested);
                continue;
            }
            yield return nestedSteps.Peek().Current;
        }
        EndWork();
    }

    private void EndWork()
    {
        _routine = null;
        CameraMove.GetInstance().ReleaseClouds(this);
    }

    private void ReturnToPreviousView()
    {
        EndWork();
        SceneController.singleton.Leave(view);
        if (SceneController.CurView == view)
        {
            SceneController.singleton.EnterHome(); // there is no previous view in the history
        }
    }
}
