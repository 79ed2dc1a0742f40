namespace Vantor.Sys;

/// <summary>
/// Base class of the timers. They run callbacks about once a second while the game is being played, and delay single calls
/// until after the frame's updates. After a long frame, a callback runs only once, with the whole elapsed time.
/// </summary>
public abstract class SysTimer_Base
{
    private readonly List<OneSecondTimer> OneSecondTimerList = [];
    private readonly List<(Action<SceneObject> Call, SceneObject Target)> DelayExcuteList = [];
    private double OneSecondLastTime;

    /// <summary>Index of the next callback to call in the current second.</summary>
    private int _next;

    /// <summary>Adds a callback. If it is already registered, it keeps its place, and its elapsed time starts again.</summary>
    public void AddOneSecondTimer(OnTimer callback)
    {
        var index = GetEventId(callback);
        if (index < 0)
        {
            OneSecondTimerList.Add(new(callback) { AddedTime = Time.RealNow });
            return;
        }
        OneSecondTimerList[index].AddedTime = Time.RealNow;
    }

    public void RemoveOneSecondTimer(OnTimer callback)
    {
        var index = GetEventId(callback);
        if (index >= 0)
        {
            OneSecondTimerList.RemoveAt(index);
            _next -= index < _next ? 1 : 0; // so that no callback is skipped
        }
    }

    /// <summary>Returns the callback's index, or -1.</summary>
    public int GetEventId(OnTimer callback) => OneSecondTimerList.FindIndex(timer => timer.Callback == callback);

    /// <summary>Runs a call once after the frame's updates, unless the object has been destroyed by then.</summary>
    public void DelayExcute(Action<SceneObject> call, SceneObject aObj)
    {
        aObj.GetOrAddComponent<DelayExcuteClass>(); // cancels the call when the object is destroyed
        DelayExcuteList.Add((call, aObj));
    }

    /// <summary>Cancels the first delayed call for this object.</summary>
    public void RemoveDelayExcute(SceneObject aObj)
    {
        var index = DelayExcuteList.FindIndex(delayed => ReferenceEquals(delayed.Target, aObj)); // == treats all destroyed objects as equal
        if (index >= 0)
        {
            DelayExcuteList.RemoveAt(index);
        }
    }

    public virtual void Clear()
    {
        OneSecondTimerList.Clear();
        DelayExcuteList.Clear();
    }

    /// <summary>Calls the callbacks if a second has passed. Called every frame while the game is being played.</summary>
    public void DoOneSecond()
    {
        if (OneSecondLastTime == 0)
        {
            OneSecondLastTime = Time.RealNow;
        }
        else if (Time.RealNow - OneSecondLastTime >= 1)
        {
            CallTimers();
        }
    }

    /// <summary>Calls all callbacks at once, after this device has slept. The missed seconds are added to their elapsed time.</summary>
    public void CatchUp(double seconds)
    {
        OneSecondLastTime -= seconds;
        OneSecondTimerList.ForEach(timer => timer.AddedTime -= timer.AddedTime > 0 ? seconds : 0);
        CallTimers();
    }

    /// <summary>Runs the delayed calls. Calls that are added meanwhile run in the next frame.</summary>
    public void DoDelayExcute()
    {
        for (var remaining = DelayExcuteList.Count; remaining > 0 && DelayExcuteList.Count > 0; remaining--)
        {
            var (call, target) = DelayExcuteList[0];
            DelayExcuteList.RemoveAt(0);
            if (target == null)
            {
                continue;
            }
            try
            {
                call(target);
            }
            catch (Exception error)
            {
                Log.Error(error, "delayed call");
            }
        }
    }

    private void CallTimers()
    {
        var now = Time.RealNow;
        var elapsed = now - OneSecondLastTime;
        OneSecondLastTime = now;
        for (_next = 0; _next < OneSecondTimerList.Count;)
        {
            var timer = OneSecondTimerList[_next++];
            var sinceLast = timer.AddedTime > 0 ? now - timer.AddedTime : elapsed;
            timer.AddedTime = 0;
            try
            {
                timer.Callback((float)sinceLast);
            }
            catch (Exception error)
            {
                Log.Error(error, "one-second timer");
            }
        }
    }

    private sealed class OneSecondTimer(OnTimer callback)
    {
        public readonly OnTimer Callback = callback;

        /// <summary>Real time at which the callback was added; 0 after its first call.</summary>
        public double AddedTime;
    }
}
