using Google.Protobuf;
using LoginMsg;
using Vantor.Net;
using Vantor.Net.Msg;
using Vantor.Sys.SysMessage;

namespace Vantor.Sys;

/// <summary>
/// The root of the running game: its status, the server's clock, the registry of systems, and the frame's order of clock,
/// timers and bus.
/// </summary>
public sealed partial class SysMgr : Component, ISubSys
{
    private static SysMgr? _Instance;

    private readonly List<ISubSys> SysList = [];

    public GameStatus CurStatus { get; private set; }

    /// <summary>Before everyone else's frame.</summary>
    public override int Priority => -1000;

    public static SysMgr GetInstance() => _Instance!;

    public void AddSubSys(ISubSys system)
    {
        SysList.Add(system);
        system.RegisterMessageCallback();
    }

    public void ClearAll()
    {
        foreach (var system in SysList)
        {
            system.Clear();
        }
    }

    public void RegisterMessageCallback()
    {
        var net = NetManager.GetInstance();
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_RESP_ACTIVE), ON_MSG_RESP_ACTIVE);
    }

    public void Clear()
    {
    }

    protected override void Created() => _Instance = this;

    protected override void Frame()
    {
        UpdateServerTime();
        if (CurStatus == GameStatus.Playing)
        {
            SysTimer.GetInstance().DoOneSecond();
            SysTimerStatic.GetInstance().DoOneSecond();
        }
    }

    protected override void LateFrame()
    {
        SysMessageMgr.GetInstance().DeliverPosted();
        SysTimer.GetInstance().DoDelayExcute();
        SysTimerStatic.GetInstance().DoDelayExcute();
    }
}
