using GmMsg;
using LoginMsg;
using Vantor.Controller.Loading;
using Vantor.Controller.Sound;
using Vantor.Data.Config;
using Vantor.FileHelper;
using Vantor.Net;
using Vantor.Sys.Chat;

namespace Vantor.Sys;

/// <summary>The root of the running game. It holds the game's status, the server's clock and the systems.</summary>
public sealed partial class SysMgr : Component, ISubSys
{
    private static SysMgr? _Instance;

    private readonly List<ISubSys> SysList = [];

    public GameStatus CurStatus { get; private set; }

    /// <summary>The version of the assets with which the game started. An update can have installed newer assets since.</summary>
    public ConfigInfo? ConfigInfo { get; private set; }

    /// <summary>Runs before all other components.</summary>
    public override int Priority => -1000;

    /// <summary>Returns the root, or null before it has been created.</summary>
    public static SysMgr GetInstance() => _Instance!;

    public void AddSubSys(ISubSys system)
    {
        SysList.Add(system);
        Guard(system.RegisterMessageCallback);
    }

    /// <summary>Registers the game's systems, unless they are already registered.</summary>
    public void InitGame()
    {
        if (SysList.Contains(this))
        {
            return;
        }
        foreach (var system in GameSystems.First.Append(this).Concat(GameSystems.Later)) // this object is a system too, with a fixed place in the order
        {
            AddSubSys(system);
        }
    }

    public void ClearAll()
    {
        foreach (var system in SysList)
        {
            Guard(system.Clear);
        }
    }

    public void RegisterMessageCallback()
    {
        var net = NetManager.GetInstance();
        net.Hear(MSG_RESP_ACTIVE.Parser, ON_MSG_RESP_ACTIVE);
        net.Hear(MSG_RESP_GM_CMD.Parser, ON_MSG_RESP_GM_CMD);
        net.Hear(MSG_RESP_LOGIN_DATA_END.Parser, ON_MSG_RESP_LOGIN_DATA_END);
        SysTimerStatic.GetInstance().AddOneSecondTimer(CheckForSleep);
        SysTimerStatic.GetInstance().AddOneSecondTimer(UpdateCrossDay);
    }

    public void Clear()
    {
    }

    /// <summary>Sends a developer's command. The server decides who can use it.</summary>
    public void SendGMCommand(string Command) =>
        Send(new MSG_REQUEST_GM_CMD { Cmd = Command });

    protected override void Created() => _Instance = this;

    protected override void Frame()
    {
        UpdateServerTime();
        switch (CurStatus)
        {
            case GameStatus.Update: // the first frame
                ConfigInfo = AssetBundleLoader.GetInstance().ConfigInfo;
                AddComponent<NetManager>();
                AddComponent<UIMgr>();
                DoLoad();
                break;
            case GameStatus.Playing:
                SysTimer.GetInstance().DoOneSecond();
                SysTimerStatic.GetInstance().DoOneSecond();
                break;
            case GameStatus.Reload:
                AskToReconnect();
                break;
        }
        if (Input.IsReleased(Key.Escape))
        {
            GoBack();
        }
    }

    protected override void LateFrame()
    {
        SysMessageMgr.GetInstance().DeliverPosted();
        // Calls that were delayed until the end of the frame.
        SysTimer.GetInstance().DoDelayExcute();
        SysTimerStatic.GetInstance().DoDelayExcute();
    }

    protected override void Destroyed()
    {
        ChatSys.GetInstance().Clear();
        FileMgr.Finish();
        SoundController.singleton.StopBackground();
        PlateformInterface.GetInstance().OnApplicationQuit();
    }

    /// <summary>Runs a call and logs its exception, so that an error in one system doesn't affect the others.</summary>
    private static void Guard(Action call)
    {
        try
        {
            call();
        }
        catch (Exception error)
        {
            Log.Error(error, $"{call.Target?.GetType().Name}.{call.Method.Name}");
        }
    }

    private void ON_MSG_RESP_LOGIN_DATA_END(MSG_RESP_LOGIN_DATA_END _) =>
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_UpdateLoadOver, LoadingController.LoginDataIsComplete, null);

    private void ON_MSG_RESP_GM_CMD(MSG_RESP_GM_CMD reply) =>
        Post(SysMessageTypes.SMT_GMCommand_Return, reply.RetCode, 0);
}
