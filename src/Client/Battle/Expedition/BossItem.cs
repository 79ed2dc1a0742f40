using Vantor.Sys.KingExpedition;

namespace Vantor.UI.KingExp;

/// <summary>One boss: beaten, waiting, or still behind another one or a stage.</summary>
public sealed class BossItem : Component
{
    private const int _mostDanger = 5;

    private ControlIndex _controls = null!;
    private Action? _choose;

    public void InitItem(BossRuchInfo boss, Action<int> choose)
    {
        const int clearStage = 504018;
        const int beatOther = 305003;
        _choose = () => choose(boss.Id);
        var expedition = KingExpeditionSys.GetInstance();
        var isBeaten = boss.Id <= (expedition.GetKingExpeditionData()?.CurBossStageId ?? 0);
        var isNext = boss.Id == expedition.NextBoss?.Id;
        var isOpen = isNext && expedition.GetCurStage() >= boss.UnlockStage;
        _controls.Get<Image>("Image_Icon").Sprite = UIResourcesMgr.GetInstance().GetHeroIcon_Middle(boss.Icon);
        _controls.Get<Label>("Text_Name").Text = Text(boss.Name);
        _controls.Get<Label>("Text_Desc").Text = Text(boss.Desc2);
        _controls.Get<Image>("Image_Danger").FillAmount = (float)boss.DangerLv / _mostDanger;
        RewardCells.Show(_controls.Get("GO_Items"), boss.RewardShowRes.Concat(boss.RewardShowItem), isBeaten);
        _controls.Get("Button_Battle").SetActive(isOpen);
        _controls.Get("GO_Beaten").SetActive(isBeaten);
        var condition = _controls.Get<Label>("Text_Conditions");
        condition.Owner.SetActive(!isOpen && !isBeaten);
        condition.Text = isNext ? Text(clearStage, KingExpeditionSys.NumberOf(boss.UnlockStage)) : Text(beatOther);
    }

    protected override void Created()
    {
        _controls = GetComponent<ControlIndex>()!;
        _controls.OnClick("Button_Battle", () => _choose?.Invoke());
    }

    private static string Text(int id, params string[] values) => GameStringMgr.GetInstance().GetGameString(id, values);
}
