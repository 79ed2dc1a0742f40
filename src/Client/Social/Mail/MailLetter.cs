using MailMsg;
using Vantor.Sys.Mail;

namespace Vantor.UI.Mail;

/// <summary>A letter as the player reads it, on the skin's <c>Letter</c>.</summary>
public sealed class MailLetter : Component
{
    private const int _from = 94005;
    private const int _subject = 94006;
    private const int _system = 94025;

    private ControlIndex _controls = null!;
    private MAIL_INFO _mail = new();
    private List<QuestReward> rewardInfoList = [];

    public void Show(MAIL_INFO mail)
    {
        MailSys.GetInstance().Read(mail);
        _mail = mail;
        var texts = GameStringMgr.GetInstance();
        var isSystem = (MAIL_TYPE)mail.Type == MAIL_TYPE.MtSystem;
        var sender = isSystem ? texts.GetGameString(mail.FromName == 0 ? _system : mail.FromName) : Label.Escape(mail.FromUserName);
        var title = mail.GetTitle();
        _controls.Get<Label>("Text_Title").Text = !isSystem ? texts.GetGameString(_subject) + title : title == "" ? sender : title;
        _controls.Get<Label>("Text_Send").Text = texts.GetGameString(_from) + sender;
        _controls.Get<Label>("Text_Time").Text = UITools.GetInstance().FormateTime4(mail.SendTime);
        _controls.Get<Label>("Text_Content").Text = mail.GetBody();
        _controls.Get<ScrollView>("SV_Letter").Halt();
        _controls.Get<ScrollView>("SV_Letter").Content!.AnchoredPosition = Vector2.Zero;

        rewardInfoList = [.. mail.GetGifts()];
        _controls.Get("GO_Reward").SetActive(rewardInfoList.Count > 0);
        _controls.Get<InfiniteScrollView2>("RewardContentSV").Init(rewardInfoList.Count, GoodsItem.Template);
    }

    protected override void Created()
    {
        _controls = GetComponent<ControlIndex>()!;
        _controls.Get<InfiniteScrollView2>("RewardContentSV")._OnItemShow += OnRewardShow;
    }

    private void OnRewardShow(SceneObject cell, int index)
    {
        if (!cell.TryGetComponent<GoodsItem>(out var goods))
        {
            goods = cell.AddComponent<GoodsItem>();
            goods.ExplainOnClick();
        }
        goods.InitItem(index, rewardInfoList[index].ItemId, rewardInfoList[index].Num);
        goods.SetGotFlag(_mail.MailStatus.GotFlag);
    }
}
