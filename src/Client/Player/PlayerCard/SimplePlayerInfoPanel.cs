using AccountMsg;
using ArenaMsg;
using Vantor.Data.Materials;
using Vantor.Sys.Friend;

namespace Vantor.UI.SimplePlayerInfo;

/// <summary>The card of another player, with everything that can be done with that player.</summary>
public sealed partial class SimplePlayerInfoPanel : UIBase_Input
{
    private const string _badgeFolder = "UI/Arena/Sprite/duan/";
    private const int _guildText = 92002;
    private const int _noneText = 8;

    private ulong _userId;

    /// <summary>The other player's name; empty unless the card was opened from the guild's list of members.</summary>
    private string _uName = "";

    /// <summary>The part of the game from which the card was opened.</summary>
    private ModuleType _type;
    private Action? _onClose;

    /// <summary>The other player's data; null while the card is loading.</summary>
    private MSG_RESP_QUERY_ROLE_INFO? _roleInfo;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.SimplePlayerInfo.Prefab.SimplePlayerInfoPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        Controls.Get<Image>("Loading").Material = MaterialMgr.GetInstance().GetUILoadingMaterial();
        InitButtons();
        InitGuildButtons();
        InitTeamButtons();
    }

    /// <summary>Prepares the card for another player, and shows it as loading.</summary>
    /// <param name="otherRank">Rank of the other player in the guild; 0 if the card wasn't opened in the guild's screens.</param>
    /// <param name="selfRank">The player's own rank in the guild; 0 if the card wasn't opened in the guild's screens.</param>
    public SimplePlayerInfoPanel Init(ulong userId, string uName, ModuleType type, Action onClose, int otherRank, int selfRank)
    {
        _userId = userId;
        _uName = uName;
        _type = type;
        _onClose = onClose;
        _roleInfo = null;
        _otherRank = (EM_GuildRankType)otherRank;
        _selfRank = (EM_GuildRankType)selfRank;
        ShowLoading(true);
        return this;
    }

    /// <summary>Shows the server's answer. Ignores answers about other players.</summary>
    public void Refresh(MSG_RESP_QUERY_ROLE_INFO role)
    {
        if (role.UserId != _userId && role.UserId != 0) // a refusal can be without the id
        {
            return;
        }
        if (role.RetCode != 0 && role.Name == "") // with a name, the answer has data in spite of its code
        {
            MessagePanelMgr.GetInstance().ShowRefusal(role.RetCode, $"The server sent no data for the card of player {_userId}: code {role.RetCode}", _playerIsOfflineText);
            Close();
            return;
        }
        _roleInfo = role;
        ShowLoading(false);
        SetText("Text_PlayerName", Label.Escape(role.Name));
        SetText("Text_Guild", Text(_guildText, role.GuildId != 0 ? Label.Escape(role.GuildName) : Text(_noneText)));
        SetText("Text_Attack", UITools.GetInstance().ShowNumber((uint)Math.Min(role.FightingPower, uint.MaxValue)));
        var face = Controls.Get<Image>("PlayerIcon");
        face.Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(role.Face);
        face.SetGrey(!role.OnlineFlag);
        // In spite of its name, SeasonPointPeak contains the points from raids if the player isn't in the Peak Arena.
        ShowArena(role.SeasonPointPeak, isPeakArena: role.IsAdvancedArena);
        ShowButtons(role);
    }

    public override void OnClosed()
    {
        base.OnClosed();
        _onClose?.Invoke();
        _onClose = null;
    }

    private void SetText(string control, string text) => Controls.Get<Label>(control).Text = text;

    private void ShowLoading(bool isLoading)
    {
        Controls.Get("Loading").SetActive(isLoading);
        Controls.Get("GO_Player").SetActive(!isLoading);
        if (isLoading)
        {
            SetText("Text_PlayerName", "");
        }
    }

    /// <summary>Shows the player's points and tier in the Peak Arena or in raids.</summary>
    private void ShowArena(int points, bool isPeakArena)
    {
        var arenas = SchemeMgr.singleton.GetArenaInfoMgr();
        var classId = isPeakArena ? arenas.GetPeakArenaClassId(points).ClassId : arenas.GetPlunderArenaClassId(points).ClassId;
        SetText("Text_SessionPoint", points.ToString());
        SetText("Text_SessionRank", arenas.GetTextByClassId(classId, isPeakArena ? EM_ARENA_TYPE.EArenaPeak : EM_ARENA_TYPE.EArenaPlunder));
        // The badges for raids have the first numbers. Those for the Peak Arena follow.
        var badge = isPeakArena ? classId + arenas.GetPlunderArenaClassInfoCount() : classId;
        Controls.Get<Image>("Image_SessionRank").Sprite = UIResourcesMgr_Base.GetIconFromPath(_badgeFolder, $"D{badge}.png");
    }

    private void ShowButtons(MSG_RESP_QUERY_ROLE_INFO role)
    {
        var friends = FriendSys.GetInstance();
        Controls.Get<Image>("Btn_Chat").SetGrey(!role.OnlineFlag || _type == ModuleType.Rank);
        Controls.Get<Image>("Btn_Home").SetGrey(!CanVisit);
        Controls.Get("Btn_Report").SetActive(_type == ModuleType.Chat);
        Controls.Get("Btn_Friend").SetActive(!friends.IsFriend(_userId));
        Controls.Get("Btn_Unfriend").SetActive(friends.IsFriend(_userId));
        Controls.Get("Btn_Block").SetActive(!friends.IsBlacklist(_userId));
        Controls.Get("Btn_UnBlock").SetActive(friends.IsBlacklist(_userId));
        ShowGuildButtons(role);
        ShowTeam(role);
    }
}
