using System.Collections;
using R3;
using Vantor.ABManager;
using Vantor.Battle;
using Vantor.Battle.Components;
using Vantor.Battle.Define;
using Vantor.Controller.Loading;
using Vantor.Controller.Scene;
using Vantor.Engine;
using Vantor.Game;
using Vantor.Game.GameResources;
using Vantor.Game.Map;
using Vantor.Net;
using Vantor.Sys.Player;
using Vantor.Sys.SysMessage;
using Vantor.UI.Mgr;

namespace Vantor.Samples;

/// <summary>Shows an attack on an island again and again. Tap an arrow to choose the attacker's side.</summary>
internal sealed class AttackScene : Component
{
    public const string SceneName = "attack";

    private const float _choiceSeconds = 8;
    private const int _heroCount = 3;
    private const int _firstHeroId = 2001;

    // Asset numbers of the effects.
    private const int _dustEffect = 26;
    private const int _smokeEffect = 190;

    /// <summary>The sides from which the island can be attacked: left, up, right and down, as numbers of <see cref="E_Direction"/>.</summary>
    private static readonly int[] _allSides = [2, 3, 4, 5];

    private readonly List<SceneObject> _heroes = [];
    private SampleBattle? _battle;
    private bool _hasStarted;
    private bool _hasEnded;

    public static void Build()
    {
        MainScene.AddSun();
        MainScene.BuildCameras();
        new SceneObject("Attack").AddComponent<AttackScene>();
    }

    protected override void Started()
    {
        MessageBroker.Default.Receive<BattleMessageEnum.Prepare_SelectDir>().Subscribe(StartFromSide);
        StartRoutine(Run());
    }

    protected override void LateFrame() => SysMessageMgr.GetInstance().DeliverPosted();

    private IEnumerator Run()
    {
        yield return Loading_GameData.LoadBundlesAndTables();
        AddComponent<UIMgr>();
        AddComponent<NetManager>(); // the island asks the server for limited-time events, but doesn't need an answer
        PlayerSys.GetInstance().SetUserId(SampleBattle.AttackerUserId, ""); // the player attacks
        SceneController.singleton.EnterHome();
        for (var isClear = true; ; isClear = !isClear) // in clear weather and in rain by turns
        {
            Camera.Main!.GetComponent<MainCamMotionCtrl>()!.ScreenFxsSwitch(isClear);
            yield return Wait.Seconds(2);
            (_hasStarted, _hasEnded) = (false, false);
            CameraMove.GetInstance().LoadingSet(Open, setloadingBool: true); // closes the clouds, then calls Open
            yield return Wait.Until(() => _hasEnded);
        }
    }

    private void Open()
    {
        SceneController.singleton.EnterBattle(E_CombatType.Plunder);
        var battlefield = MapFight.GetInstance();
        battlefield.MapInit(battleId: 1, MapData.GetInstance().mapId);
        var battle = _battle = new SampleBattle(E_CombatType.Plunder);
        SampleBattle.Send<BattleMessageEnum.BattleLinkResult>(message => message.comp_Data = battle.Data);
        battle.AddDefender();
        // Reports a failure to load (0), although nothing has failed, because this opens the clouds and allows clicks.
        SampleBattle.Send<BattleMessageEnum.InitialOver>(static message => message.resp = 0);
        SampleBattle.Send<BattleMessageEnum.InitialReady>(static message => (message.resp, message.eCombatType) = (1, E_CombatType.Plunder)); // 1: a new battle
        battlefield.DirctionHide(_allSides); // despite the method's name, these are the sides that can be chosen
        battlefield.SelectTarget();
        StartRoutine(ChooseSideAfterPause());
    }

    private IEnumerator ChooseSideAfterPause()
    {
        yield return Wait.Seconds(_choiceSeconds);
        if (!_hasStarted)
        {
            MapFight.GetInstance().GuideSelectDir();
        }
    }

    private void StartFromSide(BattleMessageEnum.Prepare_SelectDir message)
    {
        _hasStarted = true;
        var side = (E_Direction)message.dir;
        _battle!.AddAttacker(side).Position += SampleBattle.OffsetBeforeArrival(side);
        message.completedAction?.Invoke((short)message.dir, 0); // the side, and the angle by which the island is turned
        StartRoutine(Fight()); // starts at once, since there is no server to ask
    }

    private IEnumerator Fight()
    {
        const float arrivalSeconds = 3;
        SampleBattle.Send<BattleMessageEnum.BattleStart>();
        var role = _battle!.Data.roleDatas[SampleBattle.AttackerPlayerId];
        var island = Sys_DataMgr.Get_HomeEntity(SampleBattle.AttackerPlayerId).Get<Comp_ActorNode>()!.actorTrans.uTransform!;
        var offset = -SampleBattle.OffsetBeforeArrival(role.dir);
        var contact = Vector3.Zero;
        var message = new BattleMessageEnum.RefreshMapData { playerId = SampleBattle.AttackerPlayerId, deltaPos = offset };
        message.OnResp(point => contact = (Vector3)point!); // the answer is the point where the islands will collide
        MessageBroker.Default.Publish(message);
        island.TweenPosition(island.Position + offset, arrivalSeconds);
        LookAt(contact, arrivalSeconds);
        yield return Wait.Seconds(arrivalSeconds);

        CameraMove.GetInstance().GetComponent<MainCamMotionCtrl>()!.ShakeTypeB();
        Show(_dustEffect, contact);
        AddHeroes(contact);
        foreach (var building in _battle.DefenderBuildings.ToArray())
        {
            yield return Demolish(building);
        }
        yield return Wait.Seconds(2);
        CameraMove.GetInstance().LoadingBackFun(Close, cameraAnim: false); // closes the clouds, then calls Close
    }

    /// <summary>Lets the heroes walk to a building, which then collapses.</summary>
    private IEnumerator Demolish(Entity target)
    {
        const float walkingSpeed = 12;
        var model = target.Get<Comp_ActorNode>()!.actorTrans.uTransform!;
        var (position, seconds) = (model.Position, 0f);
        for (var i = 0; i < _heroes.Count; i++)
        {
            var hero = _heroes[i].Transform;
            var goal = position + new Vector3((i - 1) * 3, 0, -5); // side by side, before the building
            seconds = MathF.Max(seconds, Vector3.Distance(hero.Position, goal) / walkingSpeed);
            hero.LookAt(goal with { Y = hero.Position.Y });
            hero.TweenPosition(goal, seconds);
            SetWalking(hero, true);
        }
        yield return Wait.Seconds(seconds);
        foreach (var hero in _heroes)
        {
            hero.Transform.LookAt(position with { Y = hero.Transform.Position.Y });
            SetWalking(hero.Transform, false);
        }
        yield return Wait.Seconds(0.6f);
        Show(_dustEffect, position);
        Show(_smokeEffect, position);
        model.TweenScale(new Vector3(1, 0.05f, 1), 0.4f);
        SampleBattle.Send<BattleMessageEnum.OnEntityDead>(dead => (dead.eEntity, dead.markID) = (E_Entity.Build, target.Get<Comp_Entity>()!.MarkID));
        yield return Wait.Seconds(0.5f);
    }

    private void Close()
    {
        MapFight.GetInstance().CloseMap();
        Destroy(_battle!.Field);
        _heroes.Clear();
        SceneController.singleton.LeaveBattle();
        _hasEnded = true;
    }

    private void AddHeroes(Vector3 position)
    {
        for (var i = 0; i < _heroCount; i++)
        {
            var hero = ResourcesManager.Instance.Instantiate(ResourcesMgr.GetInstance().GetHeroAssetInfo(_firstHeroId + (i * 2))!, _battle!.Field.Transform)!;
            hero.Transform.Position = position + new Vector3((i - 1) * 3, 0, 0);
            _heroes.Add(hero);
        }
    }

    /// <param name="effect">Asset number of the effect.</param>
    private void Show(int effect, Vector3 position) =>
        ResourcesMgr.GetGrid(effect, _battle!.Field.Transform).Transform.Position = position;

    private static void SetWalking(Transform hero, bool isWalking)
    {
        foreach (var motion in hero.Owner.GetComponentsInChildren<Animator>())
        {
            motion.SetBool("walking", isWalking);
        }
    }

    /// <summary>Moves the camera so that the position appears in the middle of the screen.</summary>
    private static void LookAt(Vector3 position, float seconds)
    {
        var camera = Camera.Main!.Transform;
        var fromCameraToGround = camera.Forward * (camera.Position.Y / -camera.Forward.Y);
        camera.TweenPosition(position - fromCameraToGround, seconds);
    }
}
