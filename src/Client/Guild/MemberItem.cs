using GuildMsg;
using Vantor.UI.SimplePlayerInfo;

namespace Vantor.UI.Guild;

/// <summary>A member in the list. His picture leads to his card, where officers decide on him.</summary>
public sealed class MemberItem : SkinPart
{
    private MEMBER_LIST_ITEM _member = new();
    private int _selfRank;

    /// <summary>The player looks at the member's card.</summary>
    public event Action<MEMBER_LIST_ITEM>? OnHeadBtnClickEvent;

    /// <param name="face">The control for the member's picture.</param>
    /// <param name="tellsAllDays">Also how much longer than a week he was away.</param>
    public static void Write(ControlIndex controls, MEMBER_LIST_ITEM member, string face, bool tellsAllDays = false)
    {
        controls.Get<Image>(face).Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(member.Face);
        controls.Get<Label>("Text_Name").Text = Label.Escape(member.Name);
        controls.Get<Label>("Text_Power").Text = UITools.GetInstance().ShowNumber(member.FightingPower);
        controls.Get<Label>("Text_Rank").Text = GetRankName(member.Rank);
        controls.Get<Label>("Text_OnLineState").Text = GetState(member, tellsAllDays);
    }

    public static string GetRankName(int rank)
    {
        const int master = 80031;
        return Text(master + Math.Clamp(rank, (int)EM_GuildRankType.E_MASTER, (int)EM_GuildRankType.E_MEMBER) - 1);
    }

    public void InitItem(MEMBER_LIST_ITEM member, int selfRank)
    {
        _member = member;
        _selfRank = selfRank;
        Write(Controls, member, "Image_Face");
    }

    protected override void Created() => Controls.OnClick("Image_Head", () =>
    {
        OnHeadBtnClickEvent?.Invoke(_member);
        SimplePlayerInfoUIMgr.singleton.ShowPlayerInfo(_member.UserId, ModuleType.Guild, _member.Rank, _selfRank, _member.Name);
    });

    /// <summary>"Online", or how long ago that was: a week if nobody knows.</summary>
    private static string GetState(MEMBER_LIST_ITEM member, bool tellsAllDays)
    {
        const int online = 80122;
        const long longest = 7 * UITools.OneDay;
        if (member.OnLine)
        {
            return $"<color=#B8F05A>{Text(online)}</color>";
        }
        var age = member.OfflineTime == 0 ? longest : SysMgr.Now - (long)member.OfflineTime;
        return UITools.GetInstance().ShowAge(tellsAllDays ? age : Math.Min(age, longest));
    }
}
