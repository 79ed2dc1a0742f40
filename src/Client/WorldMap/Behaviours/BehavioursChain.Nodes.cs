using Vantor.Controller.Sound;
using Vantor.Data.Scheme.Info.UnitBev;
using Vantor.Render;

namespace Vantor.Game.WorldMap;

/// <content>What each kind of node does.</content>
public sealed partial class BehavioursChain
{
    private void Enter(Node node, int input)
    {
        switch (node)
        {
            case DelayNode delay when input == 0:
                Begin(delay);
                break;
            case DelayNode delay:
                Abort(delay);
                break;
            case SplitNode split:
                for (var way = 0; way < split.outputPortCount; way++)
                {
                    Fire(split, way);
                }
                break;
            case CreateEffectNode effect:
                CreateEffect(effect);
                break;
            case PlayAnimationNode animation when input == 0:
                PlayAnimation(animation);
                break;
            case TurnToTargetNode turn:
                TurnToTarget(turn);
                break;
            case CreateTweenerNode tweener:
                CreateTweener(tweener);
                break;
            case CreateSequenceNode sequence:
                CreateSequence(sequence);
                break;
            case RandomNode random:
                Check(random);
                break;
            case SetObjectActiveNode active:
                SetObjectActive(active);
                break;
            case ProjectileMoveNode:
                Log.Info("ProjectileMoveNode: Move"); // this kind of node only writes to the log
                break;
            case ExitNode:
                Log.Info("Exit");
                onFinish?.Invoke();
                break;
        }
    }

    /// <summary>Starts the delay of a node. A delay that is already running continues unchanged.</summary>
    private void Begin(DelayNode node)
    {
        if (!_delays.ContainsKey(node))
        {
            _delays[node] = Wait(node.delayTime, () =>
            {
                _delays.Remove(node);
                Fire(node, 0);
            });
        }
    }

    private void Abort(DelayNode node)
    {
        if (_delays.Remove(node, out var wait))
        {
            wait.Dispose();
            Fire(node, 1);
        }
    }

    private void CreateEffect(CreateEffectNode node)
    {
        if (_owner != null)
        {
            var id = Read(node.effectId);
            var sounding = _owner.Owner;
            if (id != 0)
            {
                var parent = node.attachParent == EAttachParent.Parent ? _owner.Transform.Parent : _owner.Transform;
                var effect = GameEffectMgr.Instance.PlayEffect(id, parent, Read(node.pos), new Vector3(node.scale), Rotations.FromEuler(Read(node.rot)), node.time, 0);
                sounding = effect?.inst;
                if (effect != null)
                {
                    _effects.RemoveAll(static past => past.Effect.inst == null);
                    _effects.Add((node, effect));
                    if (node.entityName != "")
                    {
                        _things[node.entityName] = sounding!;
                    }
                }
            }
            if (node.soundId != 0 && sounding != null)
            {
                SoundController.singleton.PlaySound(node.soundId, sounding);
            }
        }
        Fire(node, 0);
    }

    private void PlayAnimation(PlayAnimationNode node)
    {
        var animator = _owner == null ? null : _owner.GetAnimator(node.attacherType);
        float? value = node.parameterType switch
        {
            EParameterType.Float => node.floatValue,
            EParameterType.Int => node.intValue,
            EParameterType.Bool => node.boolValue ? 1 : 0,
            EParameterType.Trigger => 1,
            _ => null,
        };
        if (animator != null && value != null)
        {
            animator.SetFloat(node.paramterName, value.Value);
        }
        Wait(animator.GetAnimationClipLength(node.animClipName, 1), () => Fire(node, 0));
    }

    private void TurnToTarget(TurnToTargetNode node)
    {
        var thing = _owner == null ? null : _owner.GetViewGo(node.go);
        if (thing != null)
        {
            var target = Read(node.target);
            var way = target - thing.Transform.Position;
            if (node.turnWay == ETurnWay.ByQuaternion)
            {
                thing.Transform.EulerAngles = target;
            }
            else if (node.turnWay == ETurnWay.ByPosition && (way.X != 0 || way.Z != 0))
            {
                thing.Transform.EulerAngles = new Vector3(0, MathF.Atan2(way.X, way.Z) * 180 / MathF.PI, 0);
            }
        }
        Fire(node, 0);
    }

    private void CreateTweener(CreateTweenerNode node)
    {
        if (_things.GetValueOrDefault(node.entityName) is not SceneObject thing || thing == null)
        {
            return;
        }
        var place = thing.Transform;
        var end = Read(node.endValue);
        Tween? tween = node.tweenerType switch
        {
            ETweenerType.Move => place.TweenPosition(Read(node.endPoint), node.time),
            ETweenerType.LocalMove => place.TweenLocalPosition(Read(node.endPoint), node.time),
            ETweenerType.MoveX => place.TweenPosition(0, end, node.time),
            ETweenerType.LocalMoveX => place.TweenLocalPosition(0, end, node.time),
            ETweenerType.MoveY or ETweenerType.LocalMoveY => place.TweenPosition(1, end, node.time),
            ETweenerType.MoveZ or ETweenerType.LocalMoveZ => place.TweenPosition(2, end, node.time),
            _ => null,
        };
        if (tween != null)
        {
            _tweens.RemoveAll(static past => !past.IsActive);
            _tweens.Add(tween.SetEase((Ease)node.ease).SetLoops(node.loops, (LoopKind)node.loopType));
            _things[node.tweenerName] = tween;
            Fire(node, 0);
        }
    }

    private void CreateSequence(CreateSequenceNode node)
    {
        var sequence = new Sequence();
        foreach (var name in node.tweenerNames)
        {
            if (_things.GetValueOrDefault(name) is Tween tween)
            {
                sequence.Append(tween);
            }
            else
            {
                Log.Error($"TweenerName:{name} 不存在");
            }
        }
        _tweens.Add(sequence.OnComplete(() => Fire(node, 0)));
    }

    private void Check(RandomNode node)
    {
        var drawn = Random.Shared.NextSingle();
        Fire(node, 0);
        for (var i = 0; i < node.ranges.Count; i++)
        {
            if (node.ranges[i].Contain(drawn))
            {
                Fire(node, i + 1);
            }
        }
    }

    private void SetObjectActive(SetObjectActiveNode node)
    {
        var thing = node.goType switch
        {
            EGoType.UnitPreset when _owner != null => _owner.GetViewGo(node.presetUnitGoType),
            EGoType.InnerEntity => _things.GetValueOrDefault(node.entityName) as SceneObject,
            _ => null,
        };
        if (thing != null)
        {
            thing.SetActive(node.active);
            Fire(node, 0);
        }
    }
}
