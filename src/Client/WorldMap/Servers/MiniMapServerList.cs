using LoginMsg;
using Vantor.Sys.ChangeServer;
using Vantor.UI.UIAnimation;
using ServerInfo = LoginMsg.MSG_RESP_SERVER_LIST.Types.ST_SERVER_INFO;

namespace Vantor.UI.World;

/// <summary>The part of the mini-map that shows the player's server and a list of servers.</summary>
public sealed class MiniMapServerList : SkinPart
{
    /// <summary>Maximum number of digits in the search field. Must be the same as in the skin.</summary>
    private const int limitNum = 4;

    /// <summary>Index of the opening animation in the skin.</summary>
    private const int _openAnimation = 33;

    private List<ServerInfo> _serverList = [];
    private readonly List<ServerInfo> _searchList = [];
    private bool _showSearchList;

    private static ChangeServerSys Servers => ChangeServerSys.GetInstance();

    /// <summary>Id of the server on which the player is.</summary>
    private static short OwnServer => PlayerSys.GetInstance().GetPlayerData().MapId;

    /// <summary>Whether the list shows the search result. Setting it to false also clears the search field.</summary>
    public bool showSearchList
    {
        get => _showSearchList;
        set
        {
            var wasShown = _showSearchList;
            _showSearchList = value;
            if (!value)
            {
                Search.Text = "";
                _searchList.Clear();
                if (wasShown)
                {
                    RefreshList(_serverList.Count);
                }
            }
        }
    }

    /// <summary>Called when the player opens the list.</summary>
    public Action? Opened { get; set; }

    private InputField Search => Controls.Get<InputField>("InputField");

    private List<ServerInfo> ShownServers => showSearchList ? _searchList : _serverList;

    public void CloseList() => Controls.Get("GO_ServerList").SetActive(false);

    protected override void Created()
    {
        Controls.OnClick("Btn_Change", OnBtnChangeClick);
        Controls.OnClick("Btn_Search", OnBtnSearchClick);
        Controls.OnClick("Btn_Del", () => showSearchList = false);
        Controls.Get<InfiniteScrollView2>("Content")._OnItemShow += (cell, index) =>
        {
            if (index < ShownServers.Count) // false until the result of a search arrives
            {
                cell.GetOrAddComponent<MiniMapServerItem>().Init(ShownServers[index]);
            }
        };
        Search.Changed.Add(OnSearchChanged);
        Search.Submitted.Add(_ => OnBtnSearchClick());
        OnSearchChanged("");
        this.Hear<MSG_RESP_SERVER_LIST>(SysMessageTypes.SMT_ChangeServer_GetServerList, OnList);
        this.Hear<MSG_RESP_GET_SERVER_INFO>(SysMessageTypes.SMT_ChangeServer_GetServerInfo, OnInfo);
        this.Hear<MSG_RESP_CHANGE_SERVER>(SysMessageTypes.SMT_ChangeServer_Changed, OnChanged);
        Controls.Get("Image_State").SetActive(false);
        Controls.Get<Label>("Text_Name").Text = "";
        Servers.RequestServerInfo(OwnServer);
    }

    private void OnBtnChangeClick()
    {
        var list = Controls.Get("GO_ServerList");
        list.SetActive(!list.ActiveSelf);
        if (list.ActiveSelf)
        {
            Opened?.Invoke();
            Servers.RequestServerList();
            list.GetComponent<UIAnimationCtrl>()!.Play(_openAnimation);
        }
    }

    private void OnBtnSearchClick()
    {
        const int enterNumberText = 501057;
        if (!int.TryParse(Search.Text.Trim(), out var serverId) || serverId == 0)
        {
            Toast(enterNumberText);
            return;
        }
        Servers.RequestServerInfo(serverId);
        showSearchList = true;
    }

    private void OnSearchChanged(string text)
    {
        Controls.Get("Btn_Del").SetActive(text != "");
        Controls.Get<Label>("Text_Limit").Text = text == "" ? "" : $"{text.Length}/{limitNum}";
        if (text == "" && showSearchList)
        {
            showSearchList = false;
        }
    }

    private void OnList(MSG_RESP_SERVER_LIST reply)
    {
        _serverList = [.. reply.LoadList.OrderBy(static server => server.ServerId)];
        showSearchList = false;
        RefreshList(_serverList.Count);
    }

    /// <summary>Shows a server's state: in the list if the player has searched for it, and otherwise as the player's own server.</summary>
    private void OnInfo(int ret_code, MSG_RESP_GET_SERVER_INFO reply)
    {
        if (showSearchList)
        {
            _searchList.Clear();
            if (ret_code == 0 && reply.ReqData != null)
            {
                _searchList.Add(new ServerInfo { ServerId = reply.ReqData.ServerId, LoadCnt = reply.LoadCnt, LimitCnt = reply.LimitCnt });
            }
            RefreshList(_searchList.Count);
        }
        else if (reply.ReqData?.ServerId == OwnServer)
        {
            RefreshCurServer(OwnServer, reply.LoadCnt, reply.LimitCnt);
        }
    }

    private void OnChanged(int ret_code, MSG_RESP_CHANGE_SERVER reply)
    {
        const int welcomeText = 501058;
        if (ret_code == 0)
        {
            showSearchList = false;
            CloseList();
            Servers.RequestServerInfo(reply.Data?.ServerId ?? OwnServer);
            Toast(welcomeText);
        }
    }

    private void RefreshCurServer(int serverId, int load, int limit)
    {
        Controls.Get<Label>("Text_Name").Text = ServerLook.NameOf(serverId);
        Controls.Get<Image>("Image_State").Sprite = ServerLook.IconOf(load, limit);
        Controls.Get("Image_State").SetActive(true);
    }

    private void RefreshList(int count) =>
        Controls.Get<InfiniteScrollView2>("Content").Init(count, ABResourcesFolder.GetInstance().UI.WorldMap.Prefab.MiniMapServerItem_prefab.LoadTemplate());
}
