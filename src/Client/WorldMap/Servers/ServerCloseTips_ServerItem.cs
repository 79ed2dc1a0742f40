using ServerInfo = LoginMsg.MSG_RESP_SERVER_LIST.Types.ST_SERVER_INFO;

namespace Vantor.UI.World;

/// <summary>A row with a server to which the player can move when the current one closes.</summary>
public sealed class ServerCloseTips_ServerItem : SkinPart
{
    private Action<ServerCloseTips_ServerItem>? _onItemSelect;

    public ServerInfo data { get; private set; } = null!;

    public void Init(ServerInfo server, Action<ServerCloseTips_ServerItem> onItemSelect)
    {
        data = server;
        _onItemSelect = onItemSelect;
        // For developers, not a problem. It is a warning so that it gets into log.txt.
        Log.Warning($"serverId:{server.ServerId}, loadCnt:{server.LoadCnt}, maxCnt:{server.LimitCnt}");
        Controls.Get<Label>("Text").Text = ServerLook.NameOf(server.ServerId);
        Controls.Get<Image>("StateFlag").Sprite = ServerLook.IconOf(server.LoadCnt, server.LimitCnt);
        Select(false);
    }

    public void Select(bool isOn) => Controls.Get("SelectBg").SetActive(isOn);

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => _onItemSelect?.Invoke(this));
}
