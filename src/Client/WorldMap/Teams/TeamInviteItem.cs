using Vantor.Game.WorldMap;
using Vantor.Sys.Guild;
using Vantor.UI.SimplePlayerInfo;

namespace Vantor.UI.Team;

/// <summary>A row with a player whom the captain can invite.</summary>
public sealed class TeamInviteItem : SkinPart
{
    private ulong _userId;
    private ulong _guildId;
    private bool _isOnline;

    /// <param name="guildId">Id of the listed player's guild; 0 for none.</param>
    public void Init(ulong userId, string name, int level, string faceId, ulong guildId, bool isOnline)
    {
        _userId = userId;
        _guildId = guildId;
        _isOnline = isOnline;
        Controls.Get<Label>("Text_Name").Text = Label.Escape(name);
        Controls.Get<Label>("Text_Lv").Text = $"{GameStringMgr.GetInstance().GetLv()}{level}";
        var face = Controls.Get<Image>("PlayerIcon");
        face.Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(faceId);
        face.SetGrey(!isOnline);
        Owner.GetOrAddComponent<CanvasGroup>().Alpha = isOnline ? 1 : 0.5f;
        RefreshState();
    }

    /// <summary>Whether a member of this guild can be invited. On a guild hunt, only members of the player's own guild can.</summary>
    public static bool CanInviteFromGuild(ulong guildId) =>
        SceneController.CurView != E_ViewStatus.GUILDHUNTING || guildId == (GuildSys.GetInstance().GuildData?.GuildId ?? 0);

    protected override void Created()
    {
        Controls.OnClick("Btn_Info", OnBtnInfoClick);
        Controls.OnClick("Btn_Add", OnBtnAddClick);
    }

    protected override void Activated()
    {
        if (TeamMgr.instance is { } teams)
        {
            teams.onInviteCacheRemove += OnInviteCacheRemove;
        }
    }

    protected override void Deactivated()
    {
        if (TeamMgr.instance is { } teams)
        {
            teams.onInviteCacheRemove -= OnInviteCacheRemove;
        }
    }

    private void OnBtnInfoClick() => SimplePlayerInfoUIMgr.singleton.ShowPlayerInfo(_userId, ModuleType.Common);

    private void OnBtnAddClick()
    {
        if (!CanInviteFromGuild(_guildId))
        {
            Toast(SharedTexts.OnlyOwnGuild);
            return;
        }
        TeamMgr.instance?.TeamInvitePlayer(_userId);
        RefreshState();
    }

    /// <summary>Shows the button again when the player can be invited again.</summary>
    private void OnInviteCacheRemove(ulong userId)
    {
        if (userId == _userId)
        {
            RefreshState();
        }
    }

    private void RefreshState()
    {
        var isInvited = TeamMgr.instance?.invitedCache.GetValueOrDefault(_userId) > 0; // the cache contains the seconds until the player can be invited again
        Controls.Get("Text_Sended").SetActive(isInvited);
        Controls.Get("Btn_Add").SetActive(!isInvited && _isOnline && !TeamController.singleton.IsTeammateToSelf(_userId));
    }
}
