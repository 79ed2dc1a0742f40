using Vantor.SDK;

namespace Vantor.Sys;

/// <summary>How players come and stay. Of those who haven't agreed yet it waits on the device.</summary>
internal sealed class LoginStatistics : VantorAdvertisingListener
{
    private static LogEventMgr Log => PlateformInterface.GetInstance().GetLogEventMgr();

    public bool OnInstall() => true; // nobody is known by then: it goes out with the sign-up, as "first_open"

    public bool OnSignUp(VantorSession session)
    {
        Log.LogSignUpEvent(session.VantorID, session.LoginType.ToString());
        return true;
    }

    public void OnLaunch(VantorSession session) => Log.LogLaunchEvent(session.VantorID);

    public bool OnDayTwoRetension(VantorSession session)
    {
        Log.LogDayTwoEvent(session.VantorID);
        return true;
    }
}
