using Vantor.Game.WorldMap;

namespace Vantor.UI.Team;

/// <summary>One of the four places for members of the player's team, on the main screen.</summary>
public sealed class TeamMemberItem : SkinPart
{
    private Action<TeamMemberItem>? _onItemSelect;

    /// <summary>Id of the member; 0 for an empty place.</summary>
    public ulong memberId { get; private set; }

    /// <param name="index">Index of the place, from 0.</param>
    public void Init(int index, ulong id, Action<TeamMemberItem> onItemSelect)
    {
        Controls.Get<Label>("Text_Number").Text = $"{index + 1}";
        memberId = id;
        _onItemSelect = onItemSelect;
        Refresh();
    }

    protected override void Created()
    {
        Controls.OnClick("Btn_Player", OnItemClick);
        Controls.OnClick("Btn_Invite", OnBtnInviteClick);
    }

    protected override void Activated() => SysTimer.GetInstance().AddOneSecondTimer(OneSecondTimer);

    protected override void Deactivated() => SysTimer.GetInstance().RemoveOneSecondTimer(OneSecondTimer);

    private void OnItemClick() => _onItemSelect?.Invoke(this);

    private static void OnBtnInviteClick()
    {
        if (TeamController.singleton.IsCaptain(PlayerSys.OwnId))
        {
            UIMgr.instance.OpenPanel<TeamInvitePanel>();
            return;
        }
        Toast(SharedTexts.OnlyCaptainInvites);
    }

    /// <summary>Updates the member every second, since the data of the member's island may have changed.</summary>
    private void OneSecondTimer(float dt) => Refresh();

    private void Refresh()
    {
        var teams = TeamController.singleton;
        var member = teams.GetSimpleMemberInfo(memberId);
        Controls.Get("Player").SetActive(member != null);
        Controls.Get("Empty").SetActive(member == null);
        Controls.Get("Text_Name").SetActive(member != null);
        if (member == null)
        {
            return;
        }
        var role = (WorldMapSystem.Instance.GetUnitData(EUnitType.Home, memberId) as HomeData)?.role;
        var isOwn = memberId == PlayerSys.OwnId;
        Controls.Get<Label>("Text_Name").Text = isOwn ? $"<color=#33ffab>{Label.Escape(member.name)}</color>" : Label.Escape(member.name);
        Controls.Get<Label>("Text_Lv").Text = $"{GameStringMgr.GetInstance().GetLv()}{role?.level ?? member.level}";
        Controls.Get<Image>("PlayerIcon").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(role?.faceId ?? member.faceId);
        Controls.Get("LeaderFlag").SetActive(teams.IsCaptain(memberId));
        Controls.Get("Number").SetActive(!teams.IsCaptain(memberId));
        Controls.Get("LeaveFlag").SetActive(!teams.IsCaptain(memberId) && !teams.IsTeamFollowState(memberId)); // the member doesn't follow the captain
    }
}
