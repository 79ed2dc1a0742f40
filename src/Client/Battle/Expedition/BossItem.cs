using Vantor.Sys.KingExpedition;
using Vantor.UI.Item;

namespace Vantor.UI.KingExp;

/// <summary>A boss in the list of the Boss Rush.</summary>
public sealed class BossItem : SkinPart
{
    private const int _maxDanger = 5;

    private const int _maxRewards = 3;

    private BossRuchInfo bossRuchInfo = new();

    /// <summary>Id of the text that says why the boss can't be challenged; 0 if the player can challenge the boss.</summary>
    private int _refusal;

    private int bossId => bossRuchInfo.Id;

    /// <param name="lastBeatenBoss">Id of the boss who was beaten last; 0 for none.</param>
    /// <param name="lastWonStage">Id of the last stage that the player has won.</param>
    public void InitItem(BossRuchInfo boss, int lastBeatenBoss, int lastWonStage)
    {
        const int beatPreviousText = 305003;
        bossRuchInfo = boss;
        var isBeaten = lastBeatenBoss >= boss.Id;
        var isReached = lastWonStage >= boss.UnlockStage;
        var isOpen = isReached && boss.Id == lastBeatenBoss + 1;
        _refusal = isOpen ? 0 : SharedTexts.Locked;
        if (isBeaten)
        {
            _refusal = SharedTexts.AlreadyBeaten;
        }
        Controls.Get<Image>("Image_Icon").Sprite = UIResourcesMgr.GetInstance().GetHeroIcon_Middle(boss.Icon);
        Controls.Get<Label>("Text_Name").Text = Text(boss.Name);
        Controls.Get<Label>("Text_Desc").Text = Text(boss.Desc2);
        Controls.Get<Image>("Image_Danger").FillAmount = (float)boss.DangerLv / _maxDanger;
        RewardCells.Show(Controls.Get("GO_Items"), RewardCells.ToRewards(boss.RewardShowRes, boss.RewardShowItem).Take(_maxRewards), isBeaten);
        Controls.Get("Button_Battle").SetActive(isOpen);
        Controls.Get("GO_Beaten").SetActive(isBeaten);
        var condition = Controls.Get<Label>("Text_Conditions");
        condition.Owner.SetActive(!isOpen && !isBeaten);
        condition.Text = isReached ? Text(beatPreviousText) : Text(SharedTexts.AfterStage, KingExpeditionSys.StageNumber(boss.UnlockStage));
    }

    protected override void Created()
    {
        Controls.OnClick("Button_Battle", () => Post(SysMessageTypes.SMT_BossRuch_Close, bossId)); // closes the list, and starts the battle
        GetComponent<Button>()!.Clicked.Add(OpenBoss);
    }

    private void OpenBoss()
    {
        if (_refusal == 0)
        {
            UIMgr.instance.OpenPanel<BossShowPanel>().ShowItem(bossRuchInfo);
            return;
        }
        Toast(_refusal);
    }
}
