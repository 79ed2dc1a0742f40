using System.Collections;
using Vantor.Game.Map;

namespace Vantor.UI;

/// <summary>
/// The clouds that close over the screen while a battle is made ready. They stay closed for at least a second, so that they
/// never only flicker.
/// </summary>
public sealed class CloudPlayer : Sys_Singleton<CloudPlayer>
{
    private const float _leastSeconds = 1;

    private Action? cloudOverEvent;
    private bool ClourOutEnabled;
    private bool TimeOut;

    /// <summary>What was begun under an older number has been overtaken.</summary>
    private int Timer;

    /// <summary>The screen is covered. Whoever comes while it is covered is called at once.</summary>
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

    public CloudStatus Status { get; private set; }

    /// <summary>Closes the clouds, unless they are closing or closed already.</summary>
    public void SearchCloudIn(Action? whenClosed = null)
    {
        if (Status is CloudStatus.In or CloudStatus.InOver)
        {
            return;
        }
        cloudOverEvent = whenClosed;
        SelfSceneController.GetInstance().CloseResourcesEffect();
        ClourOutEnabled = false;
        Status = CloudStatus.In;
        var number = ++Timer;
        CameraMove.GetInstance().LoadingSet(() => OnClosed(number), false);
    }

    /// <summary>What lies behind the clouds is ready: they open as soon as they have been closed for long enough.</summary>
    public void SearchCloudOut()
    {
        ClourOutEnabled = true;
        DoSearchCloudOut();
    }

    /// <summary>Opens the clouds at once; nobody is called any more.</summary>
    public void RemoveSearchCloud()
    {
        if (Status is CloudStatus.In or CloudStatus.InOver)
        {
            Timer++;
            Open(CloudStatus.NONE);
        }
    }

    private void OnClosed(int number)
    {
        if (number != Timer)
        {
            return;
        }
        Status = CloudStatus.InOver;
        StartTimeOut();
        var listeners = cloudOverEvent;
        cloudOverEvent = null;
        listeners?.Invoke();
    }

    private void StartTimeOut()
    {
        TimeOut = false;
        UIMgr.instance.StartRoutine(DoTimer(++Timer));
    }

    private IEnumerator DoTimer(int number)
    {
        yield return Wait.Seconds(_leastSeconds);
        if (number == Timer)
        {
            TimeOut = true;
            DoSearchCloudOut();
        }
    }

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
        CameraMove.GetInstance().LoadingCloseWorld();
        UIMgr.instance.SetBlocksRaycasts(true);
    }
}
