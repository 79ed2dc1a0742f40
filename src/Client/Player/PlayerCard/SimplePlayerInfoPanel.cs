using AccountMsg;
using ArenaMsg;
using Vantor.Data.Materials;
using Vantor.Sys.Friend;

namespace Vantor.UI.SimplePlayerInfo;

/// <summary>Another player's card: who he is, and what can be done with him. It fills itself when the server has answered.</summary>
public sealed partial class SimplePlayerInfoPanel : UIBase_Input
{
    private const string _badges = "UI/Arena/Sprite/duan/";
    private const int _guild = 92002;
    private const int _none = 8;

    private ulong _userId;

    /// <summary>As the guild's list of members has it; others don't tell it.</summary>
    private string _uName = "";
    private ModuleType _type;
    private Action? _onClose;

    /// <summary>Null while the card is loading.</summary>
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

    /// <summary>The card of another player, who isn't known yet.</summary>
    /// <param name="otherRank">His rank in the player's guild, and the player's own, if the card was opened there.</param>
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

    /// <summary>An answer about somebody else changes nothing.</summary>
    public void Refresh(MSG_RESP_QUERY_ROLE_INFO role)
    {
        if (role.UserId != _userId)
        {
            return;
        }
        if (role.RetCode != 0)
        {
            MessagePanelMgr.GetInstance().ShowRefusal(role.RetCode, $"No card of {_userId}: {role.RetCode}");
            Close();
            return;
        }
        _roleInfo = role;
        ShowLoading(false);
        SetText("Text_PlayerName", Label.Escape(role.Name));
        SetText("Text_Guild", Text(_guild, role.GuildId != 0 ? Label.Escape(role.GuildName) : Text(_none)));
        SetText("Text_Attack", UITools.GetInstance().ShowNumber((uint)Math.Min(role.FightingPower, uint.MaxValue)));
        var face = Controls.Get<Image>("PlayerIcon");
        face.Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(role.Face);
        face.SetGrey(!role.OnlineFlag);
        ShowArena(role.SeasonPointPeak, role.IsAdvancedArena);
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

    /// <summary>The badges of the upper arena go on where those of the lower one end.</summary>
    private void ShowArena(int points, bool isUpper)
    {
        var arenas = SchemeMgr.singleton.GetArenaInfoMgr();
        var grade = isUpper ? arenas.GetPeakArenaClassId(points).ClassId : arenas.GetPlunderArenaClassId(points).ClassId;
        SetText("Text_SessionPoint", points.ToString());
        SetText("Text_SessionRank", arenas.GetTextByClassId(grade, isUpper ? EM_ARENA_TYPE.EArenaPeak : EM_ARENA_TYPE.EArenaPlunder));
        var badge = isUpper ? grade + arenas.GetPlunderArenaClassInfoCount() : grade;
        Controls.Get<Image>("Image_SessionRank").Sprite = UIResourcesMgr_Base.GetIconFromPath(_badges, $"D{badge}.png");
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
