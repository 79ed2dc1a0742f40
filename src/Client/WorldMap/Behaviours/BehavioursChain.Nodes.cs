using Vantor.Controller.Sound;
using Vantor.Data.Scheme.Info.UnitBev;
using Vantor.Render;

namespace Vantor.Game.WorldMap;

/// <content>
/// The part that runs the nodes, by their type. An output of a node leads to the inputs of other nodes. A value of a node is a constant or the name of
/// a parameter; <c>Resolve</c> returns the constant, or the parameter's value.
/// </content>
public sealed partial class BehavioursChain
{
    private void RunNode(Node node, int input)
    {
        switch (node)
        {
            case DelayNode delay when input == 0: // the first input starts the delay, the second one ends it early
                BeginDelay(delay);
                break;
            case DelayNode delay:
                AbortDelay(delay);
                break;
            case SplitNode split:
                for (var output = 0; output < split.outputPortCount; output++)
                {
                    RunNextNodes(split, output);
                }
                break;
            case CreateEffectNode effect:
                CreateEffect(effect);
                break;
            case PlayAnimationNode animation when input == 0: // the second input does nothing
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
                RunRandomOutputs(random);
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
    private void BeginDelay(DelayNode node)
    {
        if (!_delays.ContainsKey(node))
        {
            _delays[node] = Wait(node.delayTime, () =>
            {
                _delays.Remove(node);
                RunNextNodes(node, output: 0);
            });
        }
    }

    /// <summary>Ends a delay early, and continues at the node's second output.</summary>
    private void AbortDelay(DelayNode node)
    {
        if (_delays.Remove(node, out var delay))
        {
            delay.Dispose();
            RunNextNodes(node, output: 1);
        }
    }

    private void CreateEffect(CreateEffectNode node)
    {
        if (_unit != null)
        {
            var id = Resolve(node.effectId);
            var soundSource = _unit.Owner;
            if (id != 0)
            {
                var parent = node.attachParent == EAttachParent.Parent ? _unit.Transform.Parent : _unit.Transform;
                var rotation = Rotations.FromEuler(Resolve(node.rot));
                var effect = GameEffectMgr.Instance.PlayEffect(id, parent, Resolve(node.pos), new Vector3(node.scale), rotation, node.time, delay: 0);
                soundSource = effect?.inst;
                if (effect != null)
                {
                    _effects.RemoveAll(static earlier => earlier.Effect.inst == null);
                    _effects.Add((node, effect));
                    if (node.entityName != "")
                    {
                        _objectsAndTweens[node.entityName] = effect.inst!;
                    }
                }
            }
            if (node.soundId != 0 && soundSource != null)
            {
                SoundController.singleton.PlaySound(node.soundId, soundSource);
            }
        }
        RunNextNodes(node, output: 0);
    }

    private void PlayAnimation(PlayAnimationNode node)
    {
        var animator = _unit == null ? null : _unit.GetAnimator(node.attacherType);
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
            animator.SetFloat(node.paramterName, value.Value); // animators store every kind of parameter as a float
        }
        Wait(animator.GetAnimationClipLength(node.animClipName, otherwise: 1), () => RunNextNodes(node, output: 0));
    }

    private void TurnToTarget(TurnToTargetNode node)
    {
        var model = _unit == null ? null : _unit.GetViewGo(node.go);
        if (model != null)
        {
            var target = Resolve(node.target);
            var direction = target - model.Transform.Position;
            if (node.turnWay == ETurnWay.ByQuaternion)
            {
                model.Transform.EulerAngles = target; // here, the target is the new rotation
            }
            else if (node.turnWay == ETurnWay.ByPosition && (direction.X != 0 || direction.Z != 0))
            {
                model.Transform.EulerAngles = new Vector3(0, MathF.Atan2(direction.X, direction.Z) * 180 / MathF.PI, 0);
            }
        }
        RunNextNodes(node, output: 0);
    }

    private void CreateTweener(CreateTweenerNode node)
    {
        if (_objectsAndTweens.GetValueOrDefault(node.entityName) is not SceneObject model || model == null)
        {
            return;
        }
        var transform = model.Transform;
        var end = Resolve(node.endValue);
        Tween? tween = node.tweenerType switch
        {
            ETweenerType.Move => transform.TweenPosition(Resolve(node.endPoint), node.time),
            ETweenerType.LocalMove => transform.TweenLocalPosition(Resolve(node.endPoint), node.time),
            ETweenerType.MoveX => transform.TweenPosition(axis: 0, end, node.time),
            ETweenerType.LocalMoveX => transform.TweenLocalPosition(axis: 0, end, node.time),
            // Despite their names, LocalMoveY and LocalMoveZ end at a position in the world.
            ETweenerType.MoveY or ETweenerType.LocalMoveY => transform.TweenPosition(axis: 1, end, node.time),
            ETweenerType.MoveZ or ETweenerType.LocalMoveZ => transform.TweenPosition(axis: 2, end, node.time),
            _ => null,
        };
        if (tween != null)
        {
            _tweens.RemoveAll(static earlier => !earlier.IsActive);
            _tweens.Add(tween.SetEase((Ease)node.ease).SetLoops(node.loops, (LoopKind)node.loopType));
            _objectsAndTweens[node.tweenerName] = tween;
            RunNextNodes(node, output: 0);
        }
    }

    private void CreateSequence(CreateSequenceNode node)
    {
        var sequence = new Sequence();
        foreach (var name in node.tweenerNames)
        {
            if (_objectsAndTweens.GetValueOrDefault(name) is Tween tween)
            {
                sequence.Append(tween);
            }
            else
            {
                Log.Error($"TweenerName:{name} 不存在"); // "There is no such tween."
            }
        }
        _tweens.Add(sequence.OnComplete(() => RunNextNodes(node, output: 0)));
    }

    /// <summary>Runs the nodes at the first output, and those at each output whose range contains a random number from 0 to 1.</summary>
    private void RunRandomOutputs(RandomNode node)
    {
        var randomNumber = Random.Shared.NextSingle();
        RunNextNodes(node, output: 0);
        for (var i = 0; i < node.ranges.Count; i++)
        {
            if (node.ranges[i].Contain(randomNumber))
            {
                RunNextNodes(node, output: i + 1);
            }
        }
    }

    private void SetObjectActive(SetObjectActiveNode node)
    {
        var target = node.goType switch
        {
            EGoType.UnitPreset when _unit != null => _unit.GetViewGo(node.presetUnitGoType),
            EGoType.InnerEntity => _objectsAndTweens.GetValueOrDefault(node.entityName) as SceneObject,
            _ => null,
        };
        if (target != null)
        {
            target.SetActive(node.active);
            RunNextNodes(node, output: 0);
        }
    }
}
