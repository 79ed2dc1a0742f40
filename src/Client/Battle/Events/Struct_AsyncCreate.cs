using Vantor.Battle.Define;

namespace Vantor.Battle.Components.Events;

/// <summary>Makes something as soon as its model has been loaded.</summary>
public struct Struct_AsyncCreate : IBattleAction
{
    public E_Entity eEntityType;
    public short eSubType;
    public int markID;
    public string? name;
    public int playerID;
    public int armyID;
    public (int x, int y) gridPos;
    public int tblID;
    public int star;
    public int level;
    public E_MarchingType eMarchingType;
    public E_Direction eDir;
    public E_CampSide eCampSide;
    public Vector2Long hp;
    public (int x, int y) energy;
    public bool core;
    public Vector3 offset;
    public int ownerMarkID;
    public bool isHang;
    public E_HangPoint eHangPoint;
    public string? socketPath;
    public bool enable;
    public float autoDestroyTimer;
    public Func<Task<Transform?>>? model;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_AsyncCreate : CompEvent<Struct_AsyncCreate>;

public sealed class TriggerData_AsyncCreate(int id, int beginFps, int endFps, Struct_AsyncCreate data)
    : TriggerData<Struct_AsyncCreate>(E_Action.AsyncCreate, id, beginFps, endFps, data);
