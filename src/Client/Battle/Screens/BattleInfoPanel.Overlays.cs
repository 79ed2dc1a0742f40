using Vantor.Battle;
using Vantor.Battle.Components;
using Vantor.Battle.Widgets;
using Vantor.Controller.Sound;
using Vantor.Game.Map;

namespace Vantor.UI.Battle;

/// <content>The part for speech bubbles, indicators for heroes outside of the screen, and the alarm when the player's core is hit.</content>
public sealed partial class BattleInfoPanel
{
    /// <summary>Greatest strength of the alarm's glow.</summary>
    private const float Max_AlertAmount = 0.7f;

    /// <summary>Strength of the alarm's glow, from 0 to <see cref="Max_AlertAmount"/>.</summary>
    private float alertAmount;
    private Tween? alertTween;

    /// <summary>The speech bubble; null until it is needed for the first time.</summary>
    private SceneObject? eventTipUI;

    /// <summary>The head of the entity that speaks. The speech bubble follows it.</summary>
    private Transform? _speaker;

    /// <summary>Whether the speech bubble is shown.</summary>
    private bool beginShowTip;

    /// <summary>Seconds since the speech bubble appeared, even if its text has changed since then.</summary>
    private float countTime;

    /// <summary>The value of <see cref="countTime"/> at which the speech bubble disappears.</summary>
    private float countDownTime;

    /// <summary>Moves the camera to a point on the field.</summary>
    internal void LookAt(Vector3 point)
    {
        const float pitch = 45;
        const float seconds = 0.45f;
        var movement = point - Utility.GetCameraLookPoint(mainCam.Owner, pitch);
        MapFight.GetInstance().MoveCamera(mainCam.Transform.Position + (movement with { Y = 0 }), seconds);
    }

    /// <summary>Moves the camera to an entity, without following it.</summary>
    private void Lock2BattleUnit(int markId, E_Entity kind)
    {
        if (Sys_DataMgr.Get_Entity(markId, kind).Get<Comp_ActorNode>() is { } unit)
        {
            LookAt(unit.actorTrans.Pos);
        }
    }

    protected override void LateFrame()
    {
        const float offsetY = 50;
        const float offsetX = 90; // so that the bubble's tail is above the speaker's head
        const float topHeight = 88; // height of the names and the clock at the top of the screen, which the bubble must not cover
        if (_canHeroesFight)
        {
            FitCards();
        }
        if (!beginShowTip)
        {
            return;
        }
        countTime += Time.Delta;
        if (countTime >= countDownTime)
        {
            beginShowTip = false;
            countTime = 0;
            eventTipUI!.SetActive(false);
        }
        else if (_speaker != null)
        {
            var bubble = (RectTransform)eventTipUI!.Transform;
            var screen = ((RectTransform)bubble.Parent!).Rect;
            var position = UIMgr.instance.GetUIPosition(_speaker.Position) + new Vector2(offsetX, offsetY);
            bubble.AnchoredPosition = Vector2.Clamp(position, screen.Min - bubble.Rect.Min, screen.Max - bubble.Rect.Max - new Vector2(0, topHeight));
        }
    }

    private void OnBehaviourMessage(BattleMessageEnum.BevMessage message)
    {
        if (message.msgName == "ShowAlart") // the player's core was hit for the first time, or while it is off the screen
        {
            ShowAlarm();
        }
    }

    /// <summary>
    /// Shows what an entity says. A text that replaces a visible one is shown for a shorter time, so that the texts keep up with the battle.
    /// </summary>
    private void ShowSpeech(BattleMessageEnum.BattleBevEvent message)
    {
        if (SchemeMgr.singleton.GetBattleEventMgr().GetBattleEventBev(message.dungeonID, message.EventID) is not { } speech)
        {
            return;
        }
        eventTipUI = eventTipUI == null ? ResourcesManager.Instance.Instantiate(
            ABResourcesFolder.GetInstance().UI.Battle.BattleInfo.Prefab.BattleBevEventTip_prefab, Controls.Get("GO_BattleEventTipParent").Transform)! : eventTipUI;
        eventTipUI.Controls().Get<Label>("Text_Event").Text = Text(speech.ShowString);
        // The last of the entities that have triggered the event speaks, unless it is no longer on the field.
        foreach (var markId in message.MarkID)
        {
            _speaker = Sys_DataMgr.Get_Entity(markId, E_Entity.eNull).Get<Comp_HangPoint>()?.point_HpBar is var head && head != null ? head : _speaker;
        }
        SoundController.singleton.PlaySound(speech.AudioID, (SceneObject?)null);
        countDownTime = speech.Duration / 1000f;
        beginShowTip = true;
        eventTipUI.SetActive(true);
    }

    /// <summary>Creates an indicator for a hero outside of the screen. <see cref="Sys_BoundaryMgr"/> has requested it, and positions it.</summary>
    private void CreateIndicator(BattleMessageEnum.CreateIndicator message)
    {
        var template = Controls.Get("Item_HeroIndicator");
        var skin = SceneObject.Instantiate(template, template.Transform.Parent);
        var markId = message.markID;
        var controls = skin.Controls();
        controls.Get<Image>("Image_Hero").Sprite = UIResourcesMgr.GetInstance().GetHeroIcon_Small(message.tableID);
        var isAlly = Sys_DataMgr.Get_Entity(markId, E_Entity.Hero).Get<Comp_BattleUnit>()?.eCampSide == E_CampSide.Ally_Side;
        controls.Get("GO_Ally").SetActive(isAlly);
        controls.Get("GO_AllyArrow").SetActive(isAlly);
        controls.OnClick("btn_HeroIcon", () => Lock2BattleUnit(markId, E_Entity.Hero));
        var indicator = skin.AddComponent<HeroIndicator>();
        indicator.Init();
        message.resp?.Invoke(indicator);
    }

    /// <summary>Makes the edges of the screen glow red for two seconds.</summary>
    private void ShowAlarm()
    {
        if (alertTween is { IsActive: true })
        {
            return;
        }
        var glow = Controls.Get<Image>("UI_Alart");
        glow.Color = Color.White with { A = 0 };
        glow.Owner.SetActive(true);
        alertTween = Tween.To(() => alertAmount, strength => alertAmount = strength, Max_AlertAmount, 1)
            .SetEase(Ease.Linear).SetLoops(2, LoopKind.BackAndForth).SetTarget(glow)
            .OnUpdate(() => glow.Color = Color.White with { A = alertAmount })
            .OnComplete(() =>
            {
                alertAmount = 0;
                glow.Owner.SetActive(false);
            });
    }
}
