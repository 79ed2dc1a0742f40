namespace Vantor.Sys;

/// <summary>
/// Calls made about once a second while the game is being played, and single calls put off until after the frame's
/// updates. A long frame gives one call with the whole time, never several: countdowns go by real time.
/// </summary>
public abstract class SysTimer_Base
{
    private readonly List<OneSecondTimer> OneSecondTimerList = [];
    private readonly List<(Action<SceneObject> Call, SceneObject Target)> DelayExcuteList = [];
    private double OneSecondLastTime;

    /// <summary>The place of the next callback to be told, while a second is told.</summary>
    private int _next;

    /// <summary>A callback that is there already keeps its place, and its time begins anew.</summary>
    public void AddOneSecondTimer(OnTimer callback)
    {
        var id = GetEventId(callback);
        if (id < 0)
        {
            OneSecondTimerList.Add(new(callback) { Entered = Time.RealNow });
            return;
        }
        OneSecondTimerList[id].Entered = Time.RealNow;
    }

    public void RemoveOneSecondTimer(OnTimer callback)
    {
        var id = GetEventId(callback);
        if (id >= 0)
        {
            OneSecondTimerList.RemoveAt(id);
            _next -= id < _next ? 1 : 0; // nobody is passed over
        }
    }

    /// <summary>The callback's place in the list, or -1.</summary>
    public int GetEventId(OnTimer callback) => OneSecondTimerList.FindIndex(timer => timer.Callback == callback);

    /// <summary>Calls once after the frame's updates, unless the object is gone by then.</summary>
    public void DelayExcute(Action<SceneObject> call, SceneObject aObj)
    {
        aObj.GetOrAddComponent<DelayExcuteClass>();
        DelayExcuteList.Add((call, aObj));
    }

    /// <summary>Withdraws the first call put off for this object.</summary>
    public void RemoveDelayExcute(SceneObject aObj)
    {
        var id = DelayExcuteList.FindIndex(delayed => ReferenceEquals(delayed.Target, aObj)); // it may be about to end
        if (id >= 0)
        {
            DelayExcuteList.RemoveAt(id);
        }
    }

    public virtual void Clear()
    {
        OneSecondTimerList.Clear();
        DelayExcuteList.Clear();
    }

    /// <summary>Every frame of a game that is being played.</summary>
    public void DoOneSecond()
    {
        if (OneSecondLastTime == 0)
        {
            OneSecondLastTime = Time.RealNow;
        }
        else if (Time.RealNow - OneSecondLastTime >= 1)
        {
            Tell();
        }
    }

    /// <summary>The server's clock has gone on while this machine slept: all hear at once of the time that they have missed.</summary>
    public void CatchUp(double seconds)
    {
        OneSecondLastTime -= seconds;
        OneSecondTimerList.ForEach(timer => timer.Entered -= timer.Entered > 0 ? seconds : 0);
        Tell();
    }

    /// <summary>After the frame's updates. What these calls put off in turn waits for the next frame.</summary>
    public void DoDelayExcute()
    {
        for (var left = DelayExcuteList.Count; left > 0 && DelayExcuteList.Count > 0; left--)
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

    private void Tell()
    {
        var now = Time.RealNow;
        var elapsed = now - OneSecondLastTime;
        OneSecondLastTime = now;
        for (_next = 0; _next < OneSecondTimerList.Count;)
        {
            var timer = OneSecondTimerList[_next++];
            var sinceLast = timer.Entered > 0 ? now - timer.Entered : elapsed;
            timer.Entered = 0;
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

        /// <summary>When it was added; 0 after its first call.</summary>
        public double Entered;
    }
}
