using GuildMsg;

namespace Vantor.UI.Guild;

/// <summary>Somebody who would like to join the guild.</summary>
public sealed class GuildConfigPanel_CheckItem : SkinPart
{
    private APPLY_LIST_ITEM _application = new();
    private Action<APPLY_LIST_ITEM, bool>? _review;

    public void InitItem(APPLY_LIST_ITEM application, Action<APPLY_LIST_ITEM, bool> review)
    {
        _application = application;
        _review = review;
        Controls.Get<Image>("Img_HeadIcon").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(application.Face);
        Controls.Get<Label>("Text_Lv").Text = application.Level.ToString();
        Controls.Get<Label>("Txt_Name").Text = Label.Escape(application.Name);
        Controls.Get<Label>("Txt_Power").Text = UITools.GetInstance().ShowNumber(application.FightingPower);
    }

    protected override void Created()
    {
        Controls.OnClick("Btn_Agree", () => _review?.Invoke(_application, true));
        Controls.OnClick("Btn_Refuse", () => _review?.Invoke(_application, false));
    }
}
