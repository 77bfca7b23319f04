/*
 * Binds each named moment to a recipe from Effects and, for some, to a run of pitches or a touch
 * of the hand. Reading Instance for the first time builds the players but no clip, as each gets
 * only a function that writes its sound. On Play a player first checks how long ago it last began;
 * if that is long enough it calls the haptic, asks its pitch controller for the next step, writes
 * the clip if it has none yet and hands it to the device's mixer. Clip, scale step and last source
 * stay in the player, so callers all over the game share them.
 */
using static TessaSort.App.Effects;

namespace TessaSort.App;

/// <summary>
/// Every moment of the game that is heard or felt, by its name: <c>Feedbacks.Instance.ChestOpen.Play()</c>. Whoever plays it knows nothing of
/// sounds. They are written when they are first played.
/// </summary>
public sealed class Feedbacks
{
    /// <summary>
    /// Made at the first read of Instance and then kept. A second Feedbacks would have players with
    /// timing and scale steps of their own, so sounds played through both would not be joined into
    /// one.
    /// </summary>
    static Feedbacks? _instance;

    /// <summary>Those of the running game.</summary>
    public static Feedbacks Instance => _instance ??= new();

    /// <summary>
    /// Six steps with Back = 3: after the last (index 5) it goes on at index 6 - 3 = 3. From G4
    /// that gives G4 A4 C5 D5 E5 G5, then D5 E5 G5 over and over, until more than half a second
    /// passes without a card.
    /// </summary>
    public FeedbackPlayer ShuffleCard { get; } = new(() => Tick("G4")) { PitchController = new(0, 2, 5, 7, 9, 12) { Back = 3 } };
    /// <summary>
    /// Eleven steps, Back = 4: a long run climbs two octaves, where the pitch is 2^(24/12) = 4, and
    /// then circles through 17, 19, 21 and 24. Cards that go within 0.03 seconds of the last
    /// counted one only make it louder and take no step, so the scale follows the groups that are
    /// heard and not the number of cards.
    /// </summary>
    public FeedbackPlayer DestroyCard { get; } =
        new(() => Clear("G4")) { PitchController = new(0, 2, 5, 7, 9, 12, 14, 17, 19, 21, 24) { Back = 4 } };
    /// <summary>
    /// Keep the getter with an initializer here as elsewhere. Written with an arrow, it would make
    /// a new player at each read, and the clip, the scale step and the source that Stop needs would
    /// be lost.
    /// </summary>
    public FeedbackPlayer RefillLives { get; } = new(() => Chime("G4 C5 E5 G5"));
    /// <summary>
    /// The closing chord is the sixth mark, just where the fixed glass phrase in Fanfare has its
    /// first note, and both phrases use a step of 0.1. A shorter tune ends before the glass comes
    /// in.
    /// </summary>
    public FeedbackPlayer LevelComplete { get; } = new(() => Fanfare("G4 C5 E5 G5 . C5+E5+C6"));
    public FeedbackPlayer LevelFail { get; } = new(() => Sad("E4 . D4 . A3"));
    public FeedbackPlayer OutOfSpace { get; } = new(() => Sad("G4 E4 . D4"));
    public FeedbackPlayer HammerHit { get; } = new(() => Boom("G3"));
    /// <summary>
    /// ButtonSounds plays this for each click. A screen that plays it as well within 0.03 seconds
    /// starts no second sound and no second haptic; it only raises the volume to 2^0.2, about 1.15
    /// times.
    /// </summary>
    public FeedbackPlayer ButtonClick { get; } = new(() => Touch("E5")) { Haptic = HapticsSystem.PlayLightHaptic };
    public FeedbackPlayer AvatarUnlock { get; } = new(() => Pluck("E5 G5 C6"));
    public FeedbackPlayer StreakHexPlace { get; } = new(() => Wood("G4"));
    public FeedbackPlayer StreakBreak { get; } = new(() => Crack("A4 E4 A3"));
    public FeedbackPlayer ChestOpen { get; } = new(() => Pluck("C4 G4 C5 E5 G5"));
    public FeedbackPlayer ConfettiExplosion { get; } = new(() => Party("G5 . E5"));
    public FeedbackPlayer TrophyHit { get; } = new(() => Coins("G5 C5"));
    public FeedbackPlayer SpinWheelTick { get; } = new(() => Tick("D5"));
    public FeedbackPlayer PowerupUnlock { get; } = new(() => Chime("C5 G5 E5 C6"));
    /// <summary>
    /// Played by ButtonSounds when a press is refused. It has no haptic, so the hand feels nothing
    /// from this player.
    /// </summary>
    public FeedbackPlayer ButtonBuzzClick { get; } = new(() => No("C4"));
    /// <summary>
    /// Back is left at 1, so the scale stays on its last step: D5 E5 G5 G5 and so on, until a pause
    /// of more than half a second.
    /// </summary>
    public FeedbackPlayer SpawnTessagon { get; } = new(() => Pop("D5")) { PitchController = new(0, 2, 5) };
    /// <summary>
    /// Back equals the number of steps, so the scale starts over at index 0 after the fourth. The
    /// two notes move together: A4 D5, G4 C5, D5 G5, E4 A4. The long TimeOut lets the round go on
    /// through a player's thinking, where the usual half second would bring the first step nearly
    /// each time.
    /// </summary>
    public FeedbackPlayer PickTessagon { get; } =
        new(() => Pop("A4 D5"))
        {
            PitchController = new(0, -2, 5, -5) { TimeOut = 60, Back = 4 },
            Haptic = HapticsSystem.PlaySelectionHaptic,
        };
    /// <summary>
    /// A round of five, as Back = 5 leads to index 0. The steps move C4 to C4, D4, A3, G4 and G3,
    /// which all keep to the five notes of Effects; a new step should do so too.
    /// </summary>
    public FeedbackPlayer DropTessagon { get; } =
        new(() => Land("C4"))
        {
            PitchController = new(0, 2, -3, 7, -5) { TimeOut = 60, Back = 5 },
            Haptic = HapticsSystem.PlaySelectionHaptic,
        };
    /// <summary>
    /// No writes the note twice itself, so "E4" becomes "E4 E4~". Give it one note only.
    /// </summary>
    public FeedbackPlayer DropTessagonBlocked { get; } = new(() => No("E4"));
    public FeedbackPlayer BoosterGiven { get; } = new(() => Chime("C5 G5 C6"));
    /// <summary>
    /// After the twelfth step it returns to index 12 - 6 = 6, so a long run repeats 15, 12, 10, 15,
    /// 17, 19 and does not climb again from the start. TimeOut is shorter than usual: more than 0.3
    /// seconds between two pieces begins at A4 again.
    /// </summary>
    public FeedbackPlayer PuzzleDropPiece { get; } =
        new(() => Wood("A4"))
        {
            PitchController = new(0, 3, 5, 7, 10, 12, 15, 12, 10, 15, 17, 19) { Back = 6, TimeOut = 0.3f },
            Haptic = HapticsSystem.PlaySelectionHaptic,
        };
    public FeedbackPlayer ConfettiFeedbacks { get; } = new(() => Party("C5 E5 G5 C6"));
    public FeedbackPlayer IAPCompleted { get; } = new(() => Fanfare("C5 E5 G5 . C6+G5"));
    public FeedbackPlayer IAPFailed { get; } = new(() => Sad("D4 . A3"));
    public FeedbackPlayer Unlocked { get; } = new(() => Pluck("G4 C5 G5"));
    public FeedbackPlayer CoinCollect { get; } = new(() => Coins("G5 C6"));
    public FeedbackPlayer TrophyCollect { get; } = new(() => Coins("C5 E5 G5"));
    public FeedbackPlayer SingleDigitTick { get; } = new(() => Tick("E5"));
    public FeedbackPlayer TileUnlock { get; } = new(() => Pluck("C5 E5 A5"));
    /// <summary>
    /// Three coins climb C6 E6 G6, and those that follow in time stay on G6.
    /// </summary>
    public FeedbackPlayer EconomyCoinCollect { get; } = new(() => Coins("C6")) { PitchController = new(0, 4, 7) };
    public FeedbackPlayer BoosterRewardCollect { get; } = new(() => Bell("A5"));
    public FeedbackPlayer BoosterClaim { get; } = new(() => Pluck("E5 C6"));
    public FeedbackPlayer PadLockShake { get; } = new(() => Rattle("E5 D5 E5 D5~"));
    public FeedbackPlayer LivesRewardCollect { get; } = new(() => Chime("G5 C6"));
    public FeedbackPlayer PiggyBreaking { get; } = new(() => Cups("G5 E5 C5 E5~ A4~"));
    public FeedbackPlayer Heartbeat { get; } = new(() => Thud("G3 . G3~"));
    public FeedbackPlayer StreakFallDown { get; } = new(() => Fall("A4 E4 C4"));
    public FeedbackPlayer ChristmasSound { get; } = new(() => Coins("A5 . A5~ . C6 . A5~ . G5 . A5~"));
    /// <summary>
    /// For a view that stays open, so whoever plays it should call Stop when the view closes. The
    /// player remembers only its newest source: played again without a Stop, the first one can no
    /// longer be ended from here.
    /// </summary>
    public FeedbackPlayer BattlePassBgSound { get; } = new(() => Air("C4+G4+D5 A3+E4+C5 G3+D4+A4 C4+G4+E5"));
    public FeedbackPlayer RaceEventInviteViewSound { get; } = new(() => Wood("G4 . G4 . C5+G5"));
    public FeedbackPlayer RaceEventViewBG { get; } = new(() => Air("A3+E4+G4 C4+G4+D5 A3+E4+C5 G3+D4+G4"));
    public FeedbackPlayer RaceEventCarFinish { get; } = new(() => Fanfare("C5 E5 G5+C6"));
    public FeedbackPlayer RaceEventCarMove { get; } = new(() => Purr("C4 E4 G4"));
    public FeedbackPlayer StarsCollectSound { get; } = new(() => Chime("A5 E6"));
    public FeedbackPlayer StarsHitSound { get; } = new(() => Bell("G5"));
    public FeedbackPlayer BattlePassBonusBankClaimSound { get; } = new(() => Fanfare("G4 C5 G5 . E5+C6"));
    public FeedbackPlayer PinataBreak { get; } = new(() => Crack("G4 C5 E4"));
    public FeedbackPlayer PinataSwish { get; } = new(() => Swish("E5 G4"));
    /// <summary>
    /// The length of the text limits the sound: ten marks at the step of 0.25 in Purr make 2.5.
    /// Stop it when the movement ends sooner, and add marks if a movement may last longer.
    /// </summary>
    public FeedbackPlayer CarBlockMove { get; } = new(() => Purr("G3 A3 C4 - - - - - - -"));
    public FeedbackPlayer CarBlockStop { get; } = new(() => Land("G3"));
    public FeedbackPlayer CarBlockReach { get; } = new(() => Pluck("G4 G4 C5"));
    public FeedbackPlayer FireCrackerLaunch { get; } = new(() => Steam("E5 A5 C6"));
    /// <summary>
    /// Boom takes its note only for the drum; the breath and the falling knocks are the same for
    /// each blast. This one differs from HammerHit and SoilBombExplode by that note alone.
    /// </summary>
    public FeedbackPlayer FireCrackerExplosion { get; } = new(() => Boom("A3"));
    public FeedbackPlayer FireCrackerBoxRemove { get; } = new(() => Crack("E4 A3"));
    public FeedbackPlayer BirdFly { get; } = new(() => Chirp("C6 E6 C6 E6"));
    public FeedbackPlayer BirdHouse { get; } = new(() => Chirp("A5 D6"));
    public FeedbackPlayer CurtainReveal { get; } = new(() => Swish("C5"));
    public FeedbackPlayer PlaypenBallCollect { get; } = new(() => Pop("A4 E5"));
    public FeedbackPlayer GemThrow { get; } = new(() => Swish("E5"));
    public FeedbackPlayer GemCollect { get; } = new(() => Bell("C6"));
    public FeedbackPlayer WaitingTileThrow { get; } = new(() => Swish("A4 E5"));
    public FeedbackPlayer TreasureQuestCardPop { get; } = new(() => Pop("E5"));
    public FeedbackPlayer TreasureQuestCardJump { get; } = new(() => Boing("D5"));
    public FeedbackPlayer TreasureQuestCardFall { get; } = new(() => Fall("D5 A4"));
    public FeedbackPlayer CorrectDonutSound { get; } = new(() => Chime("C5 E5 G5"));
    public FeedbackPlayer IncorrectDonutSound { get; } = new(() => No("D4"));
    public FeedbackPlayer DonutFlyToBox { get; } = new(() => Swish("G5"));
    public FeedbackPlayer ClamCollect { get; } = new(() => Bell("A4"));
    public FeedbackPlayer DollOpen { get; } = new(() => Wood("C5 G5"));
    public FeedbackPlayer DollJump { get; } = new(() => Boing("G4"));
    public FeedbackPlayer DollDrop { get; } = new(() => Land("E3"));
    /// <summary>
    /// Begins on G4 A4, the notes DroneActivate ends with, and DroneOff runs the same four back
    /// down. They are separate players, and playing one does not call Stop on another. Twelve marks
    /// at 0.25 make 3.
    /// </summary>
    public FeedbackPlayer DroneFly { get; } = new(() => Purr("G4 A4 - - - - - - - - - -"));
    public FeedbackPlayer DroneDrop { get; } = new(() => Pop("A4 E4"));
    public FeedbackPlayer DroneActivate { get; } = new(() => Purr("C4 E4 G4 A4"));
    public FeedbackPlayer DroneOff { get; } = new(() => Purr("A4 G4 E4 C4"));
    public FeedbackPlayer NutUnscrew { get; } = new(() => Rattle("A4 C5 D5 E5"));
    public FeedbackPlayer NutCollect { get; } = new(() => Coins("E5"));
    public FeedbackPlayer BattlePassLine { get; } = new(() => Swish("G4 C5 G5"));
    public FeedbackPlayer CollectibleSpawn { get; } = new(() => Pop("C5 E5"));
    public FeedbackPlayer CollectibleToIcon { get; } = new(() => Bell("E5"));
    public FeedbackPlayer RainbowLauncherActivate { get; } = new(() => Rise("C5 E5 G5"));
    public FeedbackPlayer RainbowLauncherDrawTiles { get; } = new(() => Chime("C5 D5 E5 G5 A5 C6"));
    public FeedbackPlayer RainbowLauncherCloses { get; } = new(() => Fall("G4 C4"));
    public FeedbackPlayer SeedboxSeedThrow { get; } = new(() => Swish("D5 A4 D5"));
    public FeedbackPlayer SeedboxSeedDrop { get; } = new(() => Pop("G4 D4"));
    public FeedbackPlayer CardsComingOutOfPack { get; } = new(() => Cards("C6 E6~ A5 C6~ E6"));
    public FeedbackPlayer CardsCollecting { get; } = new(() => Cards("A5 C6~ E6"));
    public FeedbackPlayer NewCard { get; } = new(() => Chime("G5 C6 E6"));
    public FeedbackPlayer DuplicateCard { get; } = new(() => Wood("E5 C5"));
    public FeedbackPlayer SetSwipe { get; } = new(() => Swish("C5 E4"));
    public FeedbackPlayer CardMove { get; } = new(() => Cards("G5"));
    /// <summary>
    /// Party puts a mark of its own before these notes, so that the glass comes after the bang and
    /// not with it.
    /// </summary>
    public FeedbackPlayer Firework { get; } = new(() => Party("A5 E5 C6 G5"));
    public FeedbackPlayer JellyCrack { get; } = new(() => Boing("E4 C4"));
    public FeedbackPlayer CupboardDoorBreak { get; } = new(() => Crack("D4 A3 E4"));
    public FeedbackPlayer CupboardCupBreak { get; } = new(() => Cups("A5 E5 G5~"));
    public FeedbackPlayer CupboardShatter { get; } = new(() => Cups("C6 A5 G5 E5 D5 C5 A4~ G4~"));
    public FeedbackPlayer BloomOpen { get; } = new(() => Pluck("D5 G5 A5"));
    public FeedbackPlayer BloomCollect { get; } = new(() => Rise("A5"));
    public FeedbackPlayer BloomGoalHit { get; } = new(() => Bell("D5"));
    public FeedbackPlayer SafeLidOpen { get; } = new(() => Rattle("G4 C4 G4~"));
    public FeedbackPlayer SafeCollect { get; } = new(() => Coins("C5 E5 A5"));
    public FeedbackPlayer SafeBarFill { get; } = new(() => Rattle("C5 D5 E5 G5~"));
    public FeedbackPlayer BattlePassRewardSwish { get; } = new(() => Swish("A5"));
    public FeedbackPlayer ToasterCook { get; } = new(() => Rattle("E4 C4~"));
    public FeedbackPlayer ToasterCollect { get; } = new(() => Boing("E5"));
    public FeedbackPlayer BoxingGloveReload { get; } = new(() => Rattle("G4 A4 C5"));
    public FeedbackPlayer BoxingGloveLaunch { get; } = new(() => Boing("A4"));
    public FeedbackPlayer KettleCreateSteam { get; } = new(() => Steam("G5 A5 C6 C6"));
    public FeedbackPlayer SteamPuffSound { get; } = new(() => Steam("E5"));
    public FeedbackPlayer DiceToss { get; } = new(() => Wood("D5 A4 E5 . C5~"));
    public FeedbackPlayer DiceGoalComplete { get; } = new(() => Chime("D5 A5 D6"));
    public FeedbackPlayer PiggyBankUnlockedTiersOfferPopSound { get; } = new(() => Pop("G4 C5"));
    public FeedbackPlayer MoleHit { get; } = new(() => Thud("A3"));
    public FeedbackPlayer MoleIn { get; } = new(() => Fall("G4 D4"));
    public FeedbackPlayer MoleShow { get; } = new(() => Pop("E4 A4"));
    public FeedbackPlayer PopcornMakerExplode { get; } = new(() => Pop("C5 A4 E5 . G5 C5 . D5 A4 . E5~"));
    public FeedbackPlayer StickerHuntBookPageCompletionSound { get; } = new(() => Fanfare("C5 G5 . E5+C6"));
    public FeedbackPlayer StickerHuntBookPageFlipSound { get; } = new(() => Cards("A5 . C6~"));
    public FeedbackPlayer StickerHuntRewardCollectionSound { get; } = new(() => Chime("A5 C6 E6"));
    public FeedbackPlayer StickerHuntStickerLiftUpSound { get; } = new(() => Pop("A4 D5"));
    public FeedbackPlayer StickerHuntSickerFlyToBookSound { get; } = new(() => Swish("E5 A5"));
    public FeedbackPlayer StickerHuntStickerImpactOnBookSound { get; } = new(() => Land("D4"));
    public FeedbackPlayer StickerHuntConfettiSound { get; } = new(() => Party("E5 A5"));
    public FeedbackPlayer StickerHuntFlipCardSound { get; } = new(() => Cards("E6"));
    public FeedbackPlayer StickerHuntCardsFall { get; } = new(() => Cards("E6 C6 A5 G5~ E5~"));
    public FeedbackPlayer StickerHuntHintWandSound { get; } = new(() => Rise("E5 D5 G5 C6"));
    public FeedbackPlayer TimeFreezeSound { get; } = new(() => Chime("C6 A5 E5 C5"));
    /// <summary>
    /// The notes of Heartbeat with a heavy haptic added. The two share no state: played together
    /// they are not joined into one, and Stop on one leaves the other sounding.
    /// </summary>
    public FeedbackPlayer HeartBeatHaptic { get; } = new(() => Thud("G3 . G3~")) { Haptic = HapticsSystem.PlayHeavyHaptic };
    public FeedbackPlayer ClockPlayOnSound { get; } = new(() => Wood("D5 . G4"));
    public FeedbackPlayer CandyMachineHit { get; } = new(() => Rattle("C5 E5 C5 A4~"));
    public FeedbackPlayer RainbowLauncherEventViewCheckpoint { get; } = new(() => Pluck("G4 A4 D5"));
    public FeedbackPlayer RainbowLauncherSpiral { get; } = new(() => Steam("C5 E5 G5 A5 C6 D6"));
    /// <summary>
    /// Land adds a fixed "G4~" after the note in its knock, so even a note as low as this keeps a
    /// higher second tap.
    /// </summary>
    public FeedbackPlayer RainbowLauncherGridHit { get; } = new(() => Land("C3"));
    public FeedbackPlayer DrillActivate { get; } = new(() => Purr("E4 G4"));
    public FeedbackPlayer DrillAttack { get; } = new(() => Purr("A3 C4 C4~"));
    public FeedbackPlayer SoilBombExplode { get; } = new(() => Boom("E3"));
    public FeedbackPlayer SoilBombHit { get; } = new(() => Land("D3"));
    public FeedbackPlayer TeslaActivate { get; } = new(() => Rise("C5 G5"));
    public FeedbackPlayer TeslaSparkAttack { get; } = new(() => Zap("A5 C5 E5"));
    public FeedbackPlayer RabbitWakeUp { get; } = new(() => Chirp("G5 C6"));
    public FeedbackPlayer RabbitJump { get; } = new(() => Boing("C5"));
    public FeedbackPlayer ArrowHuntParticleBurst { get; } = new(() => Party("G5 C6"));
    /// <summary>
    /// The same family as ButtonClick, told apart by its higher note and by having no haptic.
    /// </summary>
    public FeedbackPlayer ArrowHuntIdleParticle { get; } = new(() => Touch("A5"));
    public FeedbackPlayer ArrowHuntCollectableSpawn { get; } = new(() => Pop("D5 G5"));
    public FeedbackPlayer ArrowHuntCollectableHit { get; } = new(() => Wood("G4 D5"));
    public FeedbackPlayer ArrowHuntEventEnd { get; } = new(() => Fanfare("E5 G5 C6 . E5+C6"));
}
