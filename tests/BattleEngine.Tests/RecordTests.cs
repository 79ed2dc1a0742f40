using System.Runtime.CompilerServices;

namespace Vantor.BattleEngine.Tests;

public sealed class RecordTests
{
    /// <summary>Programs in other languages can use these records and expect these sizes, so the layout must not change.</summary>
    [Fact]
    public void Records_have_their_native_sizes()
    {
        (int Native, int Here)[] sizes =
        [
            (184, Unsafe.SizeOf<PlayerArg>()),
            (52, Unsafe.SizeOf<PlayerRaceAuraBuff>()),
            (24, Unsafe.SizeOf<PlayerHandhookArg>()),
            (160, Unsafe.SizeOf<ArmyArg>()),
            (24, Unsafe.SizeOf<SoliderArg>()),
            (196, Unsafe.SizeOf<HeroConfigArg>()),
            (36, Unsafe.SizeOf<RaceHandhookArg>()),
            (296, Unsafe.SizeOf<EntityArg>()),
            (232, Unsafe.SizeOf<SkillArg>()),
            (216, Unsafe.SizeOf<BuffArg>()),
            (52, Unsafe.SizeOf<SummonArg>()),
            (36, Unsafe.SizeOf<OperationArg>()),
            (12, Unsafe.SizeOf<BMSG_REFLASH_FPS>()),
            (24, Unsafe.SizeOf<BMSG_CREATE_PLAYER>()),
            (68, Unsafe.SizeOf<BMSG_CREATE_ENTITY>()),
            (68, Unsafe.SizeOf<BMSG_ENTITY_MOVE>()),
            (176, Unsafe.SizeOf<BMSG_LOCK_TARGET>()),
            (212, Unsafe.SizeOf<BMSG_ENTITY_ATTACK>()),
            (224, Unsafe.SizeOf<BMSG_ENTITY_BEATTACK>()),
            (168, Unsafe.SizeOf<BMSG_ENTITY_BUFF>()),
            (188, Unsafe.SizeOf<BMSG_ENTITY_DEAD>()),
            (120, Unsafe.SizeOf<BMSG_RESULT>()),
            (44, Unsafe.SizeOf<BMSG_RELEASE_MAGIC>()),
            (92, Unsafe.SizeOf<BMSG_CANCEL_BEHAVIOR>()),
            (112, Unsafe.SizeOf<BMSG_SYNC_PLAYER_PROPERTY>()),
            (172, Unsafe.SizeOf<BMSG_SYNC_ENTITY_PROPERTY>()),
            (88, Unsafe.SizeOf<BMSG_STATISTICS_DATA>()),
            (24, Unsafe.SizeOf<BMSG_REVIVI_HERO>()),
            (20, Unsafe.SizeOf<BMSG_OPERATION_CONFIRM>()),
            (28, Unsafe.SizeOf<BMSG_CREATE_ARMY>()),
            (140, Unsafe.SizeOf<BMSG_ENTITY_REBIRTH>()),
            (28, Unsafe.SizeOf<BMSG_DESTORY_PLAYER>()),
        ];
        Assert.All(sizes, static size => Assert.Equal(size.Native, size.Here));
    }
}
