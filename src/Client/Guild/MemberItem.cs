using GuildMsg;

namespace Vantor.UI.Guild;

/// <summary>A row with a member of the guild.</summary>
public sealed class MemberItem : SkinPart
{
    private MEMBER_LIST_ITEM _member = new();

    /// <summary>Raised when the player clicks the member's portrait; the argument is the member.</summary>
    public event Action<MEMBER_LIST_ITEM>? OnHeadBtnClickEvent;

    /// <summary>Shows a member in any skin that has the controls of this row.</summary>
    /// <param name="face">Name of the control for the member's portrait.</param>
    /// <param name="showsFullAbsence">Whether to show the whole time for which the member has been offline, instead of at most a week.</param>
    public static void Write(ControlIndex controls, MEMBER_LIST_ITEM member, string face, bool showsFullAbsence = false)
    {
        controls.Get<Image>(face).Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(member.Face);
        controls.Get<Label>("Text_Name").Text = Label.Escape(member.Name);
        controls.Get<Label>("Text_Power").Text = UITools.GetInstance().ShowNumber(member.FightingPower);
        controls.Get<Label>("Text_Rank").Text = GetRankName(member.Rank);
        controls.Get<Label>("Text_OnLineState").Text = GetState(member, showsFullAbsence);
    }

    /// <summary>Returns the usual name of a rank, even if the guild has its own.</summary>
    public static string GetRankName(int rank)
    {
        const int rankNameOffset = 80030;
        return Text(rankNameOffset + (rank is >= (int)EM_GuildRankType.E_MASTER and < (int)EM_GuildRankType.E_MEMBER ? rank : (int)EM_GuildRankType.E_MEMBER));
    }

    public void InitItem(MEMBER_LIST_ITEM member)
    {
        _member = member;
        Write(Controls, member, "Image_Face");
    }

    protected override void Created() => Controls.OnClick("Image_Head", () => OnHeadBtnClickEvent?.Invoke(_member));

    /// <summary>Returns "Online" or how long the member has been offline, a week if unknown.</summary>
    private static string GetState(MEMBER_LIST_ITEM member, bool showsFullAbsence)
    {
        const int onlineText = 80122;
        const long maxSeconds = 7 * UITools.OneDay;
        if (member.OnLine || member.UserId == PlayerSys.OwnId)
        {
            return $"<color=#B8F05A>{Text(onlineText)}</color>";
        }
        var secondsOffline = member.OfflineTime == 0 ? maxSeconds : SysMgr.Now - (long)member.OfflineTime;
        return UITools.GetInstance().FormatAge(showsFullAbsence ? secondsOffline : Math.Min(secondsOffline, maxSeconds));
    }
}
