using System.Collections;
using Vantor.Game.Map;

namespace Vantor.UI;

/// <summary>Covers the screen with clouds while a battle is prepared.</summary>
public sealed class CloudPlayer : Sys_Singleton<CloudPlayer>
{
    private const float _minClosedSeconds = 1;

    private Action? cloudOverEvent;

    /// <summary>Whether everything behind the clouds is ready, so that they may open.</summary>
    private bool ClourOutEnabled;

    /// <summary>Whether the clouds have been closed for long enough.</summary>
    private bool TimeOut;

    /// <summary>Whether the clouds are closing or closed, and block clicks.</summary>
    private bool _isCovering;

    /// <summary>Not a timer: the number of the callback that is still valid. Callbacks with older numbers are ignored.</summary>
    private int Timer;

    /// <summary>
    /// Raised when the clouds cover the screen; each handler is called only once. A handler that is added while they are closed is called at once.
    /// <see cref="SearchCloudIn"/> removes handlers that were added before it.
    /// </summary>
    public event Action CloudOverEvent
    {
        add
        {
            if (Status == CloudStatus.InOver)
            {
                value();
                return;
            }
            cloudOverEvent += value;
        }
        remove => cloudOverEvent -= value;
    }

    /// <summary>The state of the clouds. Doesn't change when other classes open or close them.</summary>
    public CloudStatus Status { get; private set; }

    /// <summary>Closes the clouds, and then calls <paramref name="whenClosed"/>. Does nothing if the clouds are closing or closed already.</summary>
    public void SearchCloudIn(Action? whenClosed = null)
    {
        if (_isCovering)
        {
            return;
        }
        cloudOverEvent = whenClosed;
        SelfSceneController.GetInstance().CloseResourcesEffect(); // removes resources that still fly over the island
        ClourOutEnabled = false;
        Status = CloudStatus.In;
        _isCovering = true;
        var number = ++Timer;
        CameraMove.GetInstance().LoadingSet(() => OnClosed(number), setloadingBool: false); // false: the clouds don't open by themselves
    }

    /// <summary>Opens the clouds once they have been closed for long enough. Call it when everything behind them is ready.</summary>
    public void SearchCloudOut()
    {
        ClourOutEnabled = true;
        DoSearchCloudOut();
    }

    /// <summary>
    /// Opens the clouds at once. If they were still closing, they are later reported as closed, although they are open: <see cref="CloudOverEvent"/> is
    /// raised, and <see cref="Status"/> is <see cref="CloudStatus.InOver"/> for a second.
    /// </summary>
    public void RemoveSearchCloud()
    {
        if (Status is CloudStatus.In or CloudStatus.InOver)
        {
            ClourOutEnabled = true;
            Open(CloudStatus.NONE);
        }
    }

    private void OnClosed(int number)
    {
        if (number != Timer)
        {
            return; // the clouds have begun to close anew in the meantime
        }
        Status = CloudStatus.InOver;
        StartTimeOut();
        var handlers = cloudOverEvent;
        cloudOverEvent = null;
        handlers?.Invoke();
    }

    /// <summary>Starts to measure how long the clouds have been closed.</summary>
    private void StartTimeOut()
    {
        TimeOut = false;
        UIMgr.instance.StartRoutine(DoTimer(++Timer));
    }

    private IEnumerator DoTimer(int number)
    {
        yield return Wait.Seconds(_minClosedSeconds);
        if (number == Timer)
        {
            TimeOut = true;
            DoSearchCloudOut();
        }
    }

    /// <summary>Opens the clouds if everything is ready and they have been closed for long enough.</summary>
    private void DoSearchCloudOut()
    {
        if (ClourOutEnabled && TimeOut && Status == CloudStatus.InOver)
        {
            Open(CloudStatus.Out);
        }
    }

    private void Open(CloudStatus status)
    {
        Status = status;
        if (_isCovering)
        {
            _isCovering = false;
            CameraMove.GetInstance().LoadingCloseWorld(); // despite its name, opens the clouds
            UIMgr.instance.SetBlocksRaycasts(true); // allows clicks again
        }
    }
}
