using LoginMsg;
using Vantor.Sys.ChangeServer;

namespace Vantor.UI.World;

/// <summary>
/// The panel that appears when the player's server closes. If the panel is still open when the countdown ends, the player moves to the first server in the
/// list.
/// </summary>
public sealed class ServerCloseTips : UIBase_Info
{
    /// <summary>Says that the server is closing, and in how many seconds the player moves on.</summary>
    private const int _serverIsClosingText = 501055;

    /// <summary>Seconds that the countdown shows at its next tick.</summary>
    private int _timer = 5;

    /// <summary>Id of the first server in the list; 0 until the list has arrived.</summary>
    private int _defaultId;

    private ServerCloseTips_ServerItem? _curselectItem;

    /// <summary>The row of the selected server, which is highlighted; null until the list has arrived.</summary>
    public ServerCloseTips_ServerItem? curSelectItem
    {
        get => _curselectItem;
        set
        {
            _curselectItem.IfThere(static last => last.Select(false));
            _curselectItem = value;
            value.IfThere(static selected => selected.Select(true));
        }
    }

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.WorldMap.Prefab.ServerCloseTips_prefab;

    public override bool NeedShowPanelBase() => true; // dims everything behind the panel

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        Controls.OnClick("BtnChange", OnBtnChangeClick);
        ShowTime();
        this.Hear<MSG_RESP_SERVER_LIST>(SysMessageTypes.SMT_ChangeServer_GetServerList, OnList);
        ChangeServerSys.GetInstance().RequestServerList();
        SysTimer.GetInstance().AddOneSecondTimer(OneSecondTimer);
    }

    public override void OnClosed()
    {
        SysTimer.GetInstance().RemoveOneSecondTimer(OneSecondTimer);
        base.OnClosed();
    }

    private void ShowTime() => Controls.Get<Label>("Text_Notice").Text = Text(_serverIsClosingText, _timer.ToString());

    private void OneSecondTimer(float elapsed)
    {
        if (UIName == "")
        {
            return; // the panel is closing, because the player has answered
        }
        ShowTime();
        if (_timer-- > 0)
        {
            return;
        }
        ChangeServerSys.GetInstance().RequestChangeServer(_defaultId);
        Close(Immediately: true);
    }

    private void OnList(MSG_RESP_SERVER_LIST reply)
    {
        var template = Controls.Get("ServerItem");
        foreach (var server in reply.LoadList)
        {
            var cell = SceneObject.Instantiate(template, template.Transform.Parent);
            cell.SetActive(true);
            var item = cell.GetOrAddComponent<ServerCloseTips_ServerItem>();
            item.Init(server, selected => curSelectItem = selected);
            if (server == reply.LoadList[0])
            {
                _defaultId = server.ServerId;
                curSelectItem = item;
            }
        }
    }

    private void OnBtnChangeClick()
    {
        if (curSelectItem is var selected && selected != null)
        {
            MiniMapServerItem.MoveToServer(selected.data.ServerId);
            Close();
        }
    }
}
