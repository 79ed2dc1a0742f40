using GuildMsg;
using Vantor.Sys.Guild;

namespace Vantor.UI.Guild;

/// <summary>A row with an application to join the guild.</summary>
public sealed class GuildConfigPanel_CheckItem : SkinPart
{
    private APPLY_LIST_ITEM _application = new();

    /// <summary>Raised when the player accepts the application to the guild (here called a league). Not raised if the guild is full.</summary>
    public event Action<APPLY_LIST_ITEM>? OnLeagueCheckItemAgreeClickEvent;

    /// <summary>Raised when the player refuses the application.</summary>
    public event Action<APPLY_LIST_ITEM>? OnLeagueCheckItemRefuseClickEvent;

    public void InitItem(APPLY_LIST_ITEM application)
    {
        _application = application;
        Controls.Get<Image>("Img_HeadIcon").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(application.Face);
        Controls.Get<Label>("Text_Lv").Text = application.Level.ToString();
        Controls.Get<Label>("Txt_Name").Text = Label.Escape(application.Name);
        Controls.Get<Label>("Txt_Power").Text = UITools.GetInstance().ShowNumber(application.FightingPower);
    }

    protected override void Created()
    {
        Controls.OnClick("Btn_Agree", OnAgreeClick);
        Controls.OnClick("Btn_Refuse", () => OnLeagueCheckItemRefuseClickEvent?.Invoke(_application));
    }

    private void OnAgreeClick()
    {
        const int guildIsFullText = 150012;
        var guild = GuildSys.GetInstance();
        if (guild.GetMemberList()?.Count >= GuildSettingMgr.GetMaxMembers(guild.GuildData!.GuildMsgData!.Level))
        {
            Toast(guildIsFullText);
            return;
        }
        OnLeagueCheckItemAgreeClickEvent?.Invoke(_application);
    }
}
