using AccountMsg;
using Vantor.Sys.Guild;
using Vantor.UI.Guild;

namespace Vantor.UI.SimplePlayerInfo;

/// <content>The part of the player card with the buttons for the guild: invite a player, change a member's rank, or remove a member.</content>
public sealed partial class SimplePlayerInfoPanel
{
    private const int _removeMemberQuestionText = 80115;
    private const int _chooseRankText = 80064;
    private const int _invitedText = 86011;
    private const int _cantBeInvitedText = 681016;
    private const int _noRankLeftText = 681017;

    /// <summary>Text ids for the reasons why a player can't be invited.</summary>
    private static readonly Dictionary<GuildRetCode, int> _refusals = new()
    {
        [GuildRetCode.Msg_Error_Guild_In_Invite_CoolDown] = 150085,
        [GuildRetCode.Msg_Error_Guild_Precondition_Deny] = 150084,
        [GuildRetCode.Msg_Error_Guild_Full] = SharedTexts.GuildIsFull, // the client's own check can use an outdated number of members
    };

    /// <summary>Rank of the member on the card; 0 if the card wasn't opened in the guild's screens.</summary>
    private EM_GuildRankType _otherRank;

    /// <summary>The player's own rank; 0 if the card wasn't opened in the guild's screens.</summary>
    private EM_GuildRankType _selfRank;

    private void InitGuildButtons()
    {
        Controls.OnClick("Btn_Manage", ChooseRank);
        Controls.OnClick("Btn_OutGuild", () => AskToConfirm(_removeMemberQuestionText, _uName, GuildSys.GetInstance().RequestRemoveMember));
        Controls.OnClick("Btn_GuildInvite", Invite);
        this.HearResult(SysMessageTypes.SMT_Guild_Invite, static result =>
        {
            if (result != 0)
            {
                Toast(_refusals.GetValueOrDefault((GuildRetCode)result, _cantBeInvitedText));
            }
        });
    }

    private void ShowGuildButtons(MSG_RESP_QUERY_ROLE_INFO role)
    {
        var canManage = _type == ModuleType.Guild && GuildSettingMgr.CheckCanOperation((int)_selfRank) && _otherRank != EM_GuildRankType.E_MASTER;
        var canInvite = GuildSys.GetInstance() is { hasGuild: true } guild && GuildSettingMgr.CheckIsMasterOrDeputy(guild.GuildData!.GuildRank) && role.GuildId == 0;
        Controls.Get("Btn_Manage").SetActive(canManage);
        Controls.Get("Btn_OutGuild").SetActive(canManage && _selfRank != EM_GuildRankType.E_OFFICIAL);
        Controls.Get("Btn_GuildInvite").SetActive(canInvite);
        Controls.Get("GO_Guild").SetActive(canManage || canInvite);
    }

    private void Invite()
    {
        var guild = GuildSys.GetInstance().GuildData!.GuildMsgData;
        var isFull = guild != null && guild.MemberCount >= GuildSettingMgr.GetMaxMembers(guild.Level);
        if (isFull)
        {
            Toast(SharedTexts.TooManyOrFewMembers);
            return;
        }
        GuildSys.GetInstance().InviteJoinGuid(_userId);
        Toast(_invitedText);
    }

    /// <summary>Lets the player choose the member's new rank.</summary>
    private void ChooseRank()
    {
        // E_MEMBER is the last rank, so it is also the number of ranks.
        var ranks = Enumerable.Range((int)EM_GuildRankType.E_MASTER, (int)EM_GuildRankType.E_MEMBER).Select(static rank => (EM_GuildRankType)rank).Where(IsOffered).ToList();
        if (ranks.Count == 0)
        {
            Toast(_noRankLeftText);
            return;
        }
        var user = _userId;
        var rankNames = LanguageType.GetPositionName();
        Close();
        var panel = UIMgr.instance.OpenPanel<GuildInfoChoosePanel>();
        panel.SetViewContent(Text(_chooseRankText), selected: 0, [.. ranks.Select(rank => rankNames[(int)rank - 1])]);
        panel.OnConfirmButtonClickEvent += index =>
        {
            if (ranks[index] == EM_GuildRankType.E_MASTER)
            {
                Post(SysMessageTypes.SMT_Guild_TransferMasterConfirm, 0, user);
                return;
            }
            GuildSys.GetInstance().RequestModifyRank(user, ranks[index]);
        };
    }

    /// <summary>Whether the player can give this rank to the member.</summary>
    private bool IsOffered(EM_GuildRankType rank)
    {
        if (rank == EM_GuildRankType.E_MASTER)
        {
            return _selfRank == EM_GuildRankType.E_MASTER;
        }
        var isAllowed = _selfRank != EM_GuildRankType.E_OFFICIAL || rank > EM_GuildRankType.E_OFFICIAL;
        // PositionIsActivity tells whether one more member can have the rank.
        return rank != _otherRank && isAllowed && GuildMemberMgr.GetInstance().PositionIsActivity((int)rank - 1);
    }
}
