using ItemMsg;
using Vantor.Controller.Sound;
using Vantor.Render;
using Vantor.UI.Role;
using Vantor.UI.UIAnimation;

namespace Vantor.UI.HeroCard;

/// <content>
/// The part that shows a draw, from the request to the last card. The altar gathers light until the server has answered. Then the cards rise and turn
/// over one by one, by themselves or when the player clicks them. In names, pumping stands for drawing cards, and result for the drawn cards.
/// </content>
public sealed partial class HeroCardPumpingPanel
{
    private const int _summonSound = 1030;
    private const int _entranceAnimation = 201;
    private const int _revealAllText = 335007;
    private const int _skipText = 335012;

    /// <summary>Canvas units per unit of the 3D scene with the altar.</summary>
    private const float _sceneScale = 92;
    private static readonly Vector3 _scenePosition = new(0, -150, 0);

    /// <summary>Tilt of the 3D scene in degrees, so that the player looks slightly down on the altar.</summary>
    private static readonly Vector3 _sceneTilt = new(-14, 0, 0);

    private Animator _Summon_Animator = null!;

    /// <summary>The cards of the current draw; empty after all of them have been shown.</summary>
    private DrawnCard[] _cards = [];

    /// <summary>Index of the visible card; -1 while the cards are still in the altar.</summary>
    private int _ShowIndex = -1;

    private HeroCard Card => Controls.Get("Hero_Card").GetOrAddComponent<HeroCard>();

    /// <summary>The buttons for the next draw.</summary>
    private SceneObject DrawButtons => Controls.Get("GO_B");

    /// <summary>Whether the screen may close. If cards are left, shows them all at once instead.</summary>
    public override bool OnCloseQuery()
    {
        const int drawTimeout = 10;
        if (_cards.Length > 0)
        {
            ShowAllResult();
            return false;
        }
        return CanPump || Time.Now > _drawRequestTime + drawTimeout;
    }

    /// <summary>Shows the heroes again, because the altar's animator was reset while another screen covered this one.</summary>
    public override void OnReshowed() => ShowRaceHeroes();

    /// <summary>Shows the heroes of the selected race in front of the altar.</summary>
    private void ShowRaceHeroes()
    {
        _Summon_Animator.SetInteger("_type", SelectedRace);
        _Summon_Animator.SetBool("_change", true);
    }

    private void InitReveal()
    {
        DrawButtons.SetActive(false);
        var parent = Controls.Get("GO_Summon");
        var scene = ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().UI.Summon.Summon_prefab, parent.Transform)!;
        scene.SetLayerRecursively(parent.Layer);
        scene.Transform.LocalPosition = _scenePosition;
        scene.Transform.LocalEulerAngles = _sceneTilt;
        scene.Transform.LocalScale = new Vector3(_sceneScale);
        var altar = scene.Transform.Find("SummonBG")!.Owner;
        _Summon_Animator = altar.GetComponent<Animator>()!;
        foreach (var hero in altar.GetComponentsInChildren<Animator>(includeInactive: true).Where(animator => animator.Owner != altar))
        {
            HeroLook.AddInk(hero.Owner); // the outline that all figures on screens have
            HeroLook.AddShadow(hero.Transform);
        }
        var altarEvents = altar.AddComponent<HeroCardAnimatonEventImplement>();
        altarEvents.OnShowButton += OnAltarRests;
        altarEvents.OnShowCard += PlayeResult;
        var cardEvents = Controls.Get("Hero_Card").GetOrAddComponent<HeroCardAnimatonEventImplement2>();
        cardEvents.OnShowUI += ShowNextResult;
        cardEvents.OnCoundAdd += shownCount => Card.ShowNum($"X{shownCount}"); // the number of an item counts up
        Controls.OnClick("GO_Result", OnCardClick);
        Controls.OnClick("Button_Open", ShowAllResult);
    }

    /// <summary>Lets the altar gather light until the server has answered.</summary>
    private void BeginDrawAnimation()
    {
        DrawButtons.SetActive(false);
        _Summon_Animator.SetBool("_summon", true);
        SoundController.singleton.PlaySound(_summonSound, (SceneObject?)null);
    }

    /// <summary>Lets the drawn cards rise from the altar.</summary>
    private void RevealCards(IEnumerable<ITEM_INFO> drawn)
    {
        _cards = DrawnCard.Of(drawn);
        _Summon_Animator.SetBool("_summon", true); // set again, because it is lost when another screen covers this one
        _Summon_Animator.SetBool("_end", true);
        SetDrawVisible(false);
    }

    /// <summary>Calms the altar after the server has refused a draw.</summary>
    private void CancelDrawAnimation()
    {
        _Summon_Animator.SetBool("_summon", false);
        OnAltarRests();
    }

    /// <summary>Shows the controls for a draw; or hides them, to make room for the drawn cards.</summary>
    private void SetDrawVisible(bool isVisible)
    {
        Controls.Get("GO_Draw").SetActive(isVisible);
        Controls.Get("GO_Result").SetActive(!isVisible);
        Controls.Get("GO_Card").SetActive(false);
    }

    /// <summary>Shows the buttons for the next draw, or the drawn cards if another screen has interrupted the animation.</summary>
    private void OnAltarRests()
    {
        if (_cards.Length > 0)
        {
            PlayeResult();
            return;
        }
        if (CanPump && !DrawButtons.ActiveSelf)
        {
            DrawButtons.SetActive(true);
            UIAnimationPlayer.GetInstance().Play(DrawButtons, _entranceAnimation);
        }
    }

    /// <summary>Shows the first card after the cards have risen. <see cref="ShowNextResult"/> shows the others.</summary>
    private void PlayeResult()
    {
        if (_cards.Length > 0 && _ShowIndex < 0)
        {
            _Summon_Animator.SetBool("_summon", false);
            _Summon_Animator.SetBool("_end", false);
            Controls.Get("GO_Card").SetActive(true);
            ShowNextResult();
        }
    }

    /// <summary>Goes on to the next card, even if the current one is still turning.</summary>
    private void OnCardClick()
    {
        if (_ShowIndex >= 0)
        {
            ShowNextResult();
        }
    }

    private void ShowNextResult()
    {
        if (++_ShowIndex == _cards.Length)
        {
            ShowAllResult();
            return;
        }
        Controls.Get("Button_Open").SetCaption(Text(_cards.Length > 1 ? _revealAllText : _skipText));
        Controls.Get("Text_Step").SetActive(_cards.Length > 1);
        Controls.Get<Label>("Text_Step").Text = $"{_ShowIndex + 1}/{_cards.Length}";
        Card.Show(_cards[_ShowIndex]);
    }

    /// <summary>Lists all cards of the draw, and offers another draw if no new hero is among them.</summary>
    private void ShowAllResult()
    {
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_HeroCard_ShowResult, 0, null);
        _Summon_Animator.SetBool("_summon", false);
        var cards = _cards;
        _cards = [];
        _ShowIndex = -1;
        Controls.Get("GO_Result").SetActive(false);
        var list = UIMgr.instance.OpenPanel<PumpingResultPanel>();
        list.ShowPumpingResult(cards);
        List<int> newHeroes = [.. cards.Where(static card => card.IsNew).Select(static card => card.HeroId)];
        list.CloseEvent += _ => OnResultClosed(newHeroes);
        var isScreenClosed = UIName == ""; // a panel loses its name when it begins to close
        if (newHeroes.Count == 0 && !isScreenClosed) // new heroes are introduced first
        {
            OfferMore(list, cards.Length > 1 ? ResultType.Ten : ResultType.One);
        }
    }

    /// <summary>Shows a button in the list of cards for another draw of the same size.</summary>
    private void OfferMore(PumpingResultPanel list, ResultType size)
    {
        var button = list.OfferMore((int)size);
        SetUpdateButton(button, size); // shows the price
        button.Pause(); // it appears where the player has clicked the last card
        InitPriceButton(button, () => // called when the player clicks the button and can pay
        {
            list.CloseEvent += _ => Pumping(isFree: false, size);
            list.Close();
        });
    }

    /// <summary>Shows the buttons for the next draw, and introduces new heroes.</summary>
    private void OnResultClosed(List<int> newHeroes)
    {
        if (SkinObject == null)
        {
            return;
        }
        SetDrawVisible(true);
        Refresh();
        _Summon_Animator.SetBool("_new", true); // lets the altar return to rest
        if (newHeroes.Count > 0)
        {
            UIMgr.instance.OpenPanel<HeroFirstShow>().Show(newHeroes);
        }
    }
}
