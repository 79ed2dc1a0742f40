using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Behaviours;

/// <content>
/// The part for nodes that create, show and remove entities, or do something with a single one. <c>ReadEntity</c> finds an entity by its role, such as
/// "executor", and its name. <c>ReadFirstEntity</c> only uses the role. The parameter "eFunction" is the kind of entity or animation.
/// </content>
public sealed partial class InternalProcessSys
{
    /// <summary>Creates an entity. With <c>isAsync</c>, its model is loaded later. With <c>isHang</c>, it moves along with its owner.</summary>
    private void Process_Create(CompEvent_InternalNode node)
    {
        (Read<string>(node, "gridPos") ?? "").ParseVector2Int(out var gridPos, ',');
        (Read<string>(node, "hp") ?? "").ParseVector2Long(out var hp, ',');
        var creation = new Struct_Create
        {
            eFunction = Read<E_Entity>(node, "eFunction"),
            markID = Utility.GetActorID(),
            name = Read<string>(node, "executorName"),
            playerID = ReadParameter<int>(node.flow, "playerID"), // always 0, because no behaviour has this value yet
            gridPos = gridPos,
            tblID = Read<int>(node, "tblID"),
            level = Read<int>(node, "level"),
            eMarchingType = Read<E_MarchingType>(node, "eMarchingType"),
            eDir = Read<E_Direction>(node, "eDir"),
            eCampSide = Read<E_CampSide>(node, "eCampSide"),
            hp = hp, // current and greatest health
            core = Read<bool>(node, "core"),
            offset = ReadVector(node, "offset"),
            ownerMarkID = ReadEntity(node, "owner"),
            isHang = Read<bool>(node, "isHang"),
            eHangPoint = Read<E_HangPoint>(node, "eHangPoint"),
            socketPath = Read<string>(node, "socketPath"),
            enable = Read<bool>(node, "enable"),
            onFinished = node.onFinished,
        };
        if (Read<bool>(node, "isAsync"))
        {
            _factory.Add<CompEvent_AsyncCreate, Struct_AsyncCreate>(new() { creation = creation, autoDestroyTimer = Read<float>(node, "autoDestroyTimer") });
            return;
        }
        _factory.Add<CompEvent_Create, Struct_Create>(creation);
    }

    private void Process_Destroy(CompEvent_InternalNode node) =>
        _factory.Add<CompEvent_DestroyEntity, Struct_DestroyEntity>(new() { markID = ReadEntity(node, "executor"), onFinished = node.onFinished });

    /// <summary>Shows or hides an entity.</summary>
    private void Process_Enable(CompEvent_InternalNode node) => _factory.Add<CompEvent_Enable, Struct_Enable>(new()
    {
        markID = ReadEntity(node, "executor"),
        enable = Read<bool>(node, "enable"),
        onFinished = node.onFinished,
    });

    /// <summary>Makes an entity translucent or opaque. Entities are translucent while their enemies can't see them.</summary>
    private void Process_MaterialEffect(CompEvent_InternalNode node) => _factory.Add<CompEvent_MaterialEffect, Struct_MaterialEffect>(new()
    {
        markID = ReadEntity(node, "executor"),
        bStealth = Read<bool>(node, "stealthEft"),
        onFinished = node.onFinished,
    });

    private void Process_PlaySound(CompEvent_InternalNode node) => _factory.Add<CompEvent_PlaySound, Struct_PlaySound>(new()
    {
        markID = ReadEntity(node, "executor"),
        soundID = Read<int>(node, "soundID"),
        is3D = Read<bool>(node, "is3D"),
        onFinished = node.onFinished,
    });

    private void Process_Animation(CompEvent_InternalNode node) => AddAnimation(node, node.onFinished);

    /// <summary>
    /// Starts an animation during which other nodes can start. The parameter "eventSet" has the moments for this, as shares of the animation's length.
    /// </summary>
    private void Process_DTAnimation(CompEvent_InternalNode node)
    {
        AddAnimation(node, onFinished: null); // null, because the DTAnimation action reports when the node has ended
        var moments = Utility.GetListFromStr<float>(Read<string>(node, "eventSet"), ';') ?? [];
        _factory.Add<CompEvent_DTAnimation, Struct_DTAnimation>(new()
        {
            markID = ReadFirstEntity(node, "executor"),
            hashID = Animator.HashOf(Read<string>(node, "hashID") ?? ""),
            eventSet = [.. moments.Select(static (time, index) => new AnimEvent(time, index + 1))], // from 1, because 0 reports the end of the node
            onFinished = node.onFinished,
        });
    }

    /// <summary>Sets a trigger of an entity's animator.</summary>
    private void AddAnimation(CompEvent_InternalNode node, Action<FinishedCallBackParams>? onFinished) => _factory.Add<CompEvent_Animation, Struct_Animation>(new()
    {
        markID = ReadFirstEntity(node, "executor"),
        eAnimState = Read<E_AnimState>(node, "eFunction"),
        random = Read<float>(node, "random"), // selects a variant of the animation
        trigger = Read<string>(node, "trigger"),
        onFinished = onFinished,
    });

    /// <summary>Shows a melee attack. The parameters with <c>cast</c> belong to the effect at the attacker, those with <c>rec</c> to the effect at the target.</summary>
    private void Process_MeleeAtk(CompEvent_InternalNode node) => _factory.Add<CompEvent_MeleeAtk, Struct_MeleeAtk>(new()
    {
        castMarkID = ReadEntity(node, "castOwner"),
        castTblID = Read<int>(node, "castTblID"),
        castHangPoint = Read<E_HangPoint>(node, "castHangPoint"),
        castDestroyTime = Read<float>(node, "castDestroyTime"),
        castIsHang = Read<bool>(node, "castIsHang"),
        duration = Read<float>(node, "duration"),
        recMarkID = ReadEntity(node, "recOwner"),
        recTblID = Read<int>(node, "recTblID"),
        recHangPoint = Read<E_HangPoint>(node, "recHangPoint"),
        recDestroyTime = Read<float>(node, "recDestroyTime"),
        recIsHang = Read<bool>(node, "recIsHang"),
        onFinished = node.onFinished,
    });

    /// <summary>Finds the point where a missile hits its target, and stores the point as <c>outName</c>.</summary>
    private void Process_RayCastPos(CompEvent_InternalNode node) => _factory.Add<CompEvent_RayCastPos, Struct_RayCastPos>(new()
    {
        casterID = ReadFirstEntity(node, "caster"),
        fromPoint = Read<E_HangPoint>(node, "fromPoint"),
        recipientID = ReadFirstEntity(node, "recipient"),
        toPoint = Read<E_HangPoint>(node, "toPoint"),
        outName = Read<string>(node, "outName"),
        onFinished = node.onFinished,
    });
}
