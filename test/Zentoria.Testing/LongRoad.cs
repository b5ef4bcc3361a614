using System.Numerics;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Exams.Battles;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Story.Quests;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Vehicles;

namespace Zentoria.Testing;

/// <summary>
/// The way from the garden's boat to the last evening, as the story leads. Lessons and battles are asked for as everybody has to, but
/// end well by themselves.
/// </summary>
public sealed class LongRoad(TestGame game, Traveller player)
{
    const int patience = 12;

    /// <summary>In the order of the poem.</summary>
    static readonly string[] lamps = ["Mountain", "Water", "Tree", "Bridge", "Bird", "Moon", "Person"];

    /// <summary>Objectives, lessons and talks in the order of the story, where they are done, and whom or what to turn to. <c>@</c> is a spot.</summary>
    static readonly (string Aim, string Scene, string[] With)[] way =
    [
        ("showPhoto", "ritsurin", ["hajime"]),
        ("rowAcross", "ritsurin", ["~boatIsland", "benchWithLetters"]),
        ("p1g10", "ritsurin", ["~boatPier", "hajime"]),
        ("p1g11", "ritsurin", ["hajime"]),
        ("clockTimes", "ritsurin", ["hajime"]),
        ("greetDirector", "ritsurin", ["heron"]),
        ("p1g12", "ritsurinTeaHouse", ["chiyo"]),
        ("p1g13", "ritsurinTeaHouse", ["chiyo"]),
        ("iNo", "ritsurinTeaHouse", ["chiyo"]),
        ("atTheGate", "ritsurinTeaHouse", ["chiyo"]),
        ("teaAtTheGate", "ritsurin", ["razezu"]),
        ("p1g14", "ritsurin", ["shizuka"]),
        ("haOrGa", "ritsurin", ["shizuka"]),
        ("niTime", "ritsurin", ["hajime"]),
        ("fiveNoises", "ritsurin", ["shizuka"]),
        ("mashouKa", "ritsurinTeaHouse", ["chiyo"]),
        ("guestBook", "ritsurinTeaHouse", ["chiyo"]),
        ("walkingStick", "konpira", ["souta"]),
        ("p1g16", "konpira", ["yasui"]),
        ("p1g17", "konpiraTheatre", ["choujuurou"]),
        ("lunchBox", "konpira", ["rival"]),
        ("p1g18", "konpira", ["ichiko"]),
        ("counting", "konpira", ["ichiko"]),
        ("p1g19", "konpira", ["niko"]),
        ("threeSouvenirs", "konpira", ["ichiko"]),
        ("p1g20", "konpira", ["souta"]),
        ("mashitaPast", "konpira", ["souta"]),
        ("naru", "konpira", ["souta"]),
        ("follow", "konpira", ["pilgrimDog", "@beforeShrine"]),
        ("dogsPurse", "konpira", ["@lantern", "pilgrimDog"]),
        ("masenDeshita", "konpiraTheatre", ["choujuurou"]),
        ("fullHouse", "konpiraTheatre", ["choujuurou"]),
        ("sameStep", "konpira", ["@photoStep"]),
        ("oldShop", "marugame", ["shopDoor"]),
        ("p1g21", "marugame", ["ishio"]),
        ("p1g22", "marugameWorkshop", ["fuuko"]),
        ("smallWind", "marugame", ["windGirl", "windTurtle"]),
        ("p1g23", "marugame", ["ishio"]),
        ("password", "marugame", ["~gate", "guard"]),
        ("p1g24", "marugame", ["ishio"]),
        ("nameOnFan", "marugameWorkshop", ["fuuko"]),
        ("karaReason", "marugameWorkshop", ["fuuko"]),
        ("seaWind", "marugameWorkshop", ["fuuko", "fanRed", "fanBlue"]),
        ("iPast", "marugameWorkshop", ["fuuko"]),
        ("gaBut", "marugameWorkshop", ["fuuko"]),
        ("shopBell", "marugameBookshop", ["dustSheet"]),
        ("adverbs", "marugameWorkshop", ["fuuko"]),
        ("p1g26", "marugameBookshop", ["razezu"]),
        ("secondLine", "marugameWorkshop", ["fuuko"]),
        ("niIku", "marugameBookshop", ["razezu"]),
        ("overTheWall", "marugame", ["rival"]),
        ("marugameMasterLesson", "marugame", ["ishio"]),
        ("seaTrain", "trainOkayama", ["hikaru"]),
        ("leftRightLeft", "okayama", ["honda"]),
        ("oneGrandfather", "okayama", ["grandmother"]),
        ("inkDuel", "okayamaPaperHospital", ["ravelin"]),
        ("peachBoat", "kourakuen", ["~boatPeach"]),
        ("craneSteps", "kourakuen", ["chiwa"]),
        ("roadWords", "roadKurashiki1", ["kazama"]),
        ("fullStop", "roadKurashiki1", ["@stopHere"]),
        ("outOfTown", "roadKurashiki1", ["honda"]),
        ("redRight", "roadKurashiki1ClockShop", ["redClock"]),
        ("minuteBack", "roadKurashiki1", ["honda"]),
        ("blueRight", "roadKurashiki1ClockShop", ["blueClock"]),
        ("threeClocks", "roadKurashiki1ClockShop", ["greenClock"]),
        ("rightOfWay", "roadKurashiki1", ["kazama"]),
        ("firstMat", "roadKurashiki2", ["igusa"]),
        ("houseWords", "roadKurashiki2House", ["igusa"]),
        ("withAWindow", "roadKurashiki2", ["rival"]),
        ("matDuel", "roadKurashiki2House", ["igusa"]),
        ("newTrousers", "kurashikiDenim", ["ai"]),
        ("oldNegative", "kurashikiCafe", ["winterBox", "bookBox", "backdrop"]),
        ("p2g10", "kurashiki", ["nagare"]),
        ("boatWords", "kurashikiCafe", ["azuki"]),
        ("oldFriend", "kurashikiMuseum", ["paintingSea"]),
        ("peopleCounting", "kurashiki", ["nagare"]),
        ("countWords", "kurashikiCafe", ["azuki"]),
        ("familyTrip", "kurashiki", ["waterSteps"]),
        ("noOne", "kurashikiDenim", ["ai"]),
        ("cakeWords", "kurashikiCafe", ["azuki"]),
        ("forTheBoat", "kurashikiCafe", ["azuki"]),
        ("halfACake", "kurashiki", ["nagare"]),
        ("p2g14", "kurashikiDenim", ["ai"]),
        ("dochira", "kurashikiCafe", ["azuki"]),
        ("canalWords", "kurashiki", ["nagare"]),
        ("thirdLine", "kurashiki", ["canalBench"]),
        ("lightTheCanal", "kurashiki", ["nagare", "~boatCanal"]),
        ("lanternDuel", "kurashiki", ["rival"]),
        ("p2g16", "roadKibitsu", ["kazama"]),
        ("plainWords", "roadKibitsu", ["kazama"]),
        ("callAudience", "roadKibitsu", ["clappers"]),
        ("kingsHill", "roadKibitsu", ["kataru"]),
        ("threePictures", "roadKibitsu", ["kazama", "cardInFlowers", "clayHorse"]),
        ("ending", "roadKibitsu", ["kataru"]),
        ("longCorridor", "kibitsu", ["kotone", "@corridorEnd"]),
        ("p2g19", "kibitsu", ["kotone"]),
        ("askThePot", "kibitsuKitchen", ["taki"]),
        ("busyPeople", "kibitsu", ["kotone"]),
        ("riceBall", "kibitsu", ["bride", "groom"]),
        ("taKoto", "kibitsu", ["kotone"]),
        ("weddingWords", "kibitsu", ["razezu"]),
        ("teaOutside", "kibitsu", ["kotone"]),
        ("wetClay", "bizenWorkshop", ["homura"]),
        ("fireWords", "bizenKiln", ["homura"]),
        ("feedFire", "bizenKiln", ["dryLogs", "homura"]),
        ("p2g25", "bizenKiln", ["homura"]),
        ("p2g26", "bizen", ["ichiko"]),
        ("p2g27", "bizen", ["niko"]),
        ("openTheKiln", "bizenKiln", ["homura"]),
        ("sixtySandals", "buddhistSchool", ["myoushin", "bell"]),
        ("earlyWords", "buddhistSchoolHall", ["myoushin"]),
        ("dayOfListening", "buddhistSchool", ["joukai"]),
        ("biscuitTin", "buddhistSchoolDormitory", ["rival"]),
        ("oneWord", "buddhistSchool", ["joukai"]),
        ("lowTide", "hinase", ["nagisa"]),
        ("captainsTale", "hinase", ["umino"]),
        ("twoPairs", "hinase", ["honda"]),
        ("potential", "hinase", ["umino"]),
        ("lostKey", "hinase", ["honda"]),
        ("keyHome", "hinase", ["honda", "umino"]),
        ("nDesu", "hinaseClinic", ["yasui"]),
        ("harbourWords", "hinase", ["nagisa"]),
        ("harmonica", "hinase", ["umino"]),
        ("p2g39", "castle", ["kumoi"]),
        ("aboveTheClouds", "castle", ["@whiteSea"]),
        ("tribute", "castle", ["~fish", "tono"]),
        ("underTheStamp", "castleKeep", ["ravelin"]),
        ("p2g40", "castle", ["souta"]),
        ("p2g41", "castle", ["kumoi"]),
        ("p2g42", "castleKeep", ["ravelin"]),
        ("warmAgain", "castleKeep", ["fourthCup"]),
        ("hisTea", "castle", ["razezu"]),
        ("teAgeru", "castleKeep", ["ravelin"]),
        ("p2g43", "castle", ["tono"]),
        ("p2g44", "castleKeep", ["rival"]),
        ("lastKeeper", "castle", ["kumoi"]),
        ("emptyBed", "castleKeep", ["sixthBed"]),
        ("wrongBath", "daisen", ["buna"]),
        ("footprints", "daisen", ["@farShore"]),
        ("beechWords", "daisen", ["buna"]),
        ("hugTheTree", "daisen", ["oldestBeech"]),
        ("forestWords", "daisen", ["buna"]),
        ("whatHeKept", "daisen", ["razezu"]),
        ("upTheMountain", "daisen", ["buna"]),
        ("nightTrainGuest", "tottoriStore", ["father"]),
        ("goodNews", "tottoriNewspaper", ["emi"]),
        ("p3g6", "tottoriCafe", ["kaoru"]),
        ("townWords", "tottoriNewspaper", ["emi"]),
        ("foldsItSmall", "tottori", ["rival"]),
        ("twoKanji", "tottoriStore", ["father"]),
        ("p3g9", "tottoriNewspaper", ["emi"]),
        ("p3g10", "tottoriClassroom", ["father"]),
        ("p3g11", "tottoriCafe", ["kaoru"]),
        ("dinnerForTwo", "tottoriStore", ["lift", "@restaurant"]),
        ("frontPage", "tottoriNewspaper", ["emi"]),
        ("camelTaxi", "dunes", ["rakuta", "~camel"]),
        ("p3g12", "dunes", ["rakuta"]),
        ("p3g13", "dunes", ["kazama"]),
        ("takeOff", "dunes", ["gliderPilot"]),
        ("p3g14", "dunes", ["rakuta"]),
        ("tari", "dunes", ["rakuta"]),
        ("ba", "dunes", ["rakuta"]),
        ("runWithIt", "dunes", ["shopLady"]),
        ("borderFee", "dunes", ["rival"]),
        ("ridgeDuel", "dunes", ["rival"]),
        ("readToHim", "dunes", ["@ridgeTop"]),
        ("threeWalkers", "sandMuseum", ["moro"]),
        ("upperGallery", "sandMuseum", ["~plates"]),
        ("mendedDictionary", "sandMuseum", ["ravelin"]),
        ("beforeTheRain", "sandMuseum", ["moro"]),
        ("hareStory", "roadHokuei", ["hina"]),
        ("gatheredAllChildren", "roadHokuei", ["tarou", "ken", "aoi", "mame", "hina"]),
        ("theirRules", "roadHokuei", ["hina"]),
        ("stillWind", "hokuei", ["maru"]),
        ("dearMadam", "hokueiTownHall", ["maru"]),
        ("politeGiant", "hokueiTownHall", ["maru"]),
        ("postIt", "hokueiTownHall", ["razezu"]),
        ("somethingToBring", "roadMisasaShop", ["shirou"]),
        ("turningBack", "roadMisasa", ["razezu"]),
        ("lastLesson", "roadMisasa", ["razezu"]),
        ("threeMornings", "misasa", ["fumi"]),
        ("clocksAgree", "misasaInn", ["fumi", "pendulum", "owl", "shelfClock"]),
        ("stoppedClocks", "misasaInn", ["chestClue"]),
        ("lastWords", "misasaInn", ["fumi"]),
        ("welcomeHome", "misasaInn", ["fumi"]),
    ];

    /// <summary>What one may do beside the story.</summary>
    static readonly (string Aim, string Scene, string[] With)[] detours =
    [
        ("emptySeats", "takamatsu", ["poster"]),
        ("tamakoComes", "takamatsuNoodles", ["tamako"]),
        ("invite", "takamatsu", ["oonishi", "midori"]),
        ("applause", "takamatsuStage", ["father"]),
        ("findEgg", "takamatsu", ["henHouse"]),
        ("giveEgg", "takamatsuNoodles", ["tamako"]),
        ("cardPlease", "takamatsuGuesthouse", ["phone"]),
        ("fromKagawa", "takamatsu", ["postBox"]),
        ("fromOkayama", "okayama", ["postBox"]),
        ("fromTottori", "tottori", ["postBox"]),
        ("listen", "ritsurin", ["shizuka"]),
        ("giveBell", "ritsurin", ["~windBell", "shizuka"]),
        ("follow", "konpira", ["pilgrimDog", "@beforeShrine"]),
        ("readPurse", "konpira", ["@lantern", "pilgrimDog"]),
        ("river", "marugame", ["guard"]),
        ("bringHome", "marugame", ["ishio"]),
        ("konpiraStall", "konpira", ["ichiko", "niko"]),
        ("bizenStall", "bizen", ["ichiko", "niko"]),
        ("tottoriStall", "tottori", ["ichiko", "niko"]),
        ("threeFans", "marugameWorkshop", ["fuuko", "fuuko", "fuuko", "fanRed", "fanBlue"]),
        ("giveFanBell", "marugameWorkshop", ["~windBell", "fuuko"]),
        ("draft", "okayamaPaperHospital", ["~ravelinLove", "ravelin"]),
        ("bookmark", "okayamaLibrary", ["shiori"]),
        ("lateBook", "okayamaPaperHospital", ["ravelin"]),
        ("giveFish", "kourakuen", ["~fish", "chiwa"]),
        ("comeTuesday", "kourakuen", ["chiwa"]),
        ("readStones", "roadKurashikiOld", ["honda", "stoneFirst", "stoneSecond", "stoneThird"]),
        ("teaHut", "roadKurashikiOld", ["coinBox"]),
        ("stoneDuel", "roadKurashikiOld", ["honda"]),
        ("meetMoat", "roadKurashiki1", ["kazama"]),
        ("meetKings", "roadKibitsu", ["kazama"]),
        ("meetDunes", "dunes", ["kazama"]),
        ("meetStream", "roadMisasa", ["kazama"]),
        ("threeBlues", "kurashikiDenim", ["blueWall", "ai"]),
        ("givePatch", "kurashikiDenim", ["~patch", "ai"]),
        ("hollowBook", "buddhistSchoolHall", ["thickBook"]),
        ("giveComic", "buddhistSchoolHall", ["~comic", "myoushin"]),
        ("hideIt", "buddhistSchoolHall", ["frontCushion"]),
        ("shopping", "hinase", ["hotPlate", "grocer"]),
        ("giveEggs", "hinase", ["~egg", "nagisa"]),
        ("inviteTome", "tottoriStore", ["tableForFour", "storePhone"]),
        ("seat", "tottoriStore", ["tome"]),
        ("heardEverything", "dunes", ["rakuta"]),
        ("pocketful", "hinase", ["islandBeach"]),
        ("handfulForRakuta", "roadHokuei", ["beachSand"]),
        ("threeShores", "dunes", ["myShoes"]),
        ("giveSand", "dunes", ["~sandBottle", "rakuta"]),
        ("tin01", "takamatsu", ["looseStone"]),
        ("tin02", "ritsurin", ["~boatIsland", "underTheBench"]),
        ("tin03", "konpira", ["behindTheLantern"]),
        ("tin04", "marugame", ["drainpipe"]),
        ("tin05", "kourakuen", ["hutBeam"]),
        ("tin06", "kurashiki", ["~boatCanalWall"]),
        ("tin07", "kibitsu", ["teaBench"]),
        ("tin08", "bizen", ["potWall"]),
        ("tin09", "buddhistSchoolHall", ["shoeShelf"]),
        ("tin10", "hinaseFerry", ["lifebeltBox"]),
        ("tin11", "castle", ["underTheCat"]),
        ("tin12", "daisen", ["hollowBeech"]),
        ("tin13", "dunes", ["lastPost"]),
        ("cliff", "misasaCliff", ["lastTin"]),
        ("overTheGap", "kourakuen", ["~stones"]),
        ("heronStone", "ritsurin", ["@stoneBesideHeron"]),
        ("trapdoor", "konpiraTheatre", ["@trapdoor"]),
        ("swanKing", "kurashiki", ["swan"]),
        ("kingsSeat", "roadKibitsu", ["hillTopStone"]),
        ("snowman", "daisen", ["snowman"]),
        ("liftGhost", "tottoriStore", ["liftDoor"]),
        ("hareHat", "roadHokuei", ["stoneHares"]),
        ("stoppedClock", "roadKurashiki1ClockShop", ["owlClock"]),
        ("usezuSign", "marugame", ["bookshopSign"]),
        ("airport/backOnBoard", "airport", ["myPlane"]),
        ("cockpit", "plane", ["pilot"]),
        ("oneShort", "misasaInn", ["~clocksAgree", "~bowl", "fumi", "fumi", "fumi", "fumi"]),
    ];

    /// <summary>All that can be done beside the story.</summary>
    public static string[] Detours => Array.ConvertAll(detours, static x => x.Aim);

    public static (string Scene, string[] With)? Where(string aim) =>
        way.Concat(detours).Where(x => x.Aim == aim).Select(static x => ((string, string[])?)(x.Scene, x.With)).FirstOrDefault();

    /// <summary>From one thing to do to another.</summary>
    public static string[] Aims(string from, string to)
    {
        var aims = Array.ConvertAll(way, static x => x.Aim);
        return aims[Array.IndexOf(aims, from)..(Array.IndexOf(aims, to) + 1)];
    }

    /// <summary>What could not be done as it should, and why.</summary>
    public List<string> Troubles { get; } = [];

    /// <summary>Lessons, battles and small games are played, not passed over.</summary>
    public bool IsEarnest { get; init; }

    readonly Helm helm = new(game, player);
    bool hasMap;

    /// <param name="from">Where the story stands; all before it is done.</param>
    /// <param name="to">The last thing to do.</param>
    public void Play(string from, string to)
    {
        var first = Array.FindIndex(way, x => x.Aim == from);
        var last = Array.FindIndex(way, x => x.Aim == to);
        Play(way[first..(last + 1)]);
    }

    /// <summary>Everything beside the story, from place to place with the map.</summary>
    public void PlayDetours() => PlayDetours(detours);

    public void PlayDetour(string aim) => PlayDetours(Array.FindAll(detours, x => x.Aim == aim));

    void PlayDetours((string Aim, string Scene, string[] With)[] some)
    {
        hasMap = true;
        Play(some);
    }

    void Play((string Aim, string Scene, string[] With)[] all)
    {
        GameOptions.Instance.SkipLessons.Value = !IsEarnest;
        foreach (var (aim, scene, with) in all)
        {
            if (IsDone(aim)) continue;
            try
            {
                Reach(aim, scene, with);
            }
            catch (Exception error) when (error is InvalidOperationException or TimeoutException)
            {
                game.Screenshot($"long-{aim}");
                Troubles.Add($"{aim} in {scene}: {error.Message.Split('\n')[0]}\n    {string.Join("\n    ", player.Diary.TakeLast(8))}");
                Help(aim, scene);
            }
        }
    }

    void Reach(string aim, string scene, string[] with)
    {
        player.Attend();
        GoTo(scene);
        for (var tries = 0; !IsDone(aim); tries++)
        {
            if (tries == patience) throw new InvalidOperationException("It is not done after all that.");
            if (!IsEarnest) WinByTalking();
            var who = with[tries % with.Length];
            player.Note($"{aim}: {who}");
            if (who[0] == '~') Ride(who[1..]);
            else player.TurnTo(who);
            // A lesson begins a moment after the answer that asks for it.
            game.Seconds(.5);
            player.Attend();
            if (!IsDone(aim) && game.App.Scenes.Active.Path != scene) GoTo(scene);
        }
    }

    /// <summary>Small scenes begin on the way, and one walks on after them.</summary>
    void GoTo(string scene)
    {
        if (hasMap && game.App.Scenes.Active.Path != scene)
        {
            StoryStarts.Instance.Start(["go", scene]);
            game.Until(() => game.App.Scenes.Active.Path == scene && game.IsShown, 30);
            player.Attend();
        }
        for (var stops = 0; game.App.Scenes.Active.Path != scene; stops++)
            try
            {
                player.Feet.GoToScene(scene);
            }
            catch (TimeoutException) when (stops < 3)
            {
                player.Attend();
            }
    }

    void Ride(string vehicle)
    {
        switch (vehicle)
        {
            case "boatPeach":
                helm.Board(vehicle);
                helm.GetOff(vehicle, "farBank");
                player.TurnTo("@farBank");
                helm.Board(vehicle);
                helm.GetOff(vehicle, "jetty");
                break;
            case "boatIsland":
                helm.Board("boatRitsurin");
                helm.GetOff("boatRitsurin", "benchWithLetters");
                break;
            case "boatPier":
                helm.Board("boatRitsurin");
                helm.GetOff("boatRitsurin", "pier");
                break;
            case "boatCanalWall":
                helm.Board("boatCanal");
                helm.SailTo("boatCanal", new Vector2(62.5f, PlaceOf("wallGlint").Y), 1);
                game.Seconds(1);
                player.Attend();
                helm.GetOff("boatCanal", "landing");
                break;
            case "boatCanal":
                helm.Board(vehicle);
                foreach (var lamp in lamps) helm.TurnTo(vehicle, game.Get<Lamp>("Lamps/" + lamp));
                player.Attend();
                helm.GetOff(vehicle, "landing");
                break;
            case "camel":
                if (!game.Find(vehicle).Get<PassengerCarrier>()!.ContainsPlayer()) helm.Board(vehicle);
                helm.GetOff(vehicle, "duneShop");
                game.Seconds(1);
                player.Attend();
                break;
            case "gate":
                player.Feet.GoTo(new Vector2(13, -34));
                player.Feet.Go(Vector2.UnitY, 1);
                player.Attend();
                if (PlaceOf("Player").Y > -33) throw new InvalidOperationException("The gatekeeper lets everybody pass.");
                break;
            case "stones":
                foreach (var stone in new[] { "Flower", "River", "Bird", "Moon" }) player.Feet.StepOn(PlaceOf(stone));
                if (StoryConditions.Instance.IsTrue(["heard", "overTheGap"])) throw new InvalidOperationException("A wrong stone does not matter.");
                foreach (var stone in new[] { "Flower", "Bird", "Moon" }) player.Feet.StepOn(PlaceOf(stone));
                game.Seconds(1);
                player.Attend();
                break;
            case "plates":
                foreach (var plate in new[] { "Red", "Blue", "Yellow", "Green" }) player.Feet.StepOn(PlaceOf(plate));
                player.TurnTo("sandBall");
                player.Attend();
                game.Until(() => IsDone("upperGallery"), 60);
                break;
            case "fish" or "egg" or "windBell" or "patch" or "comic" or "sandBottle" or "bowl":
                StoryStarts.Instance.Start(["item", vehicle]);
                player.Gift = vehicle;
                break;
            case "clocksAgree":
                StoryStarts.Instance.Start(["scene", vehicle]);
                game.Seconds(1);
                player.Attend();
                break;
            case "ravelinLove":
                StoryStarts.Instance.Start(["secret", vehicle]);
                break;
        }
    }

    Vector2 PlaceOf(string thing) => game.Find(thing).Transform.Position.ToVector2();

    static bool IsDone(string aim) => StoryConditions.Instance.HasHappened(aim);

    static void WinByTalking()
    {
        StoryStarts.Instance.StartWith("game", static _ => { });
        StoryStarts.Instance.StartWith("battle", static key =>
            Asset<BattleSavedDataHolder>("saves/battles").UnlockBattleWithDefaultScore(Asset<BattleDataList>("battles/all").Get(key)!, save: true));
    }

    /// <summary>So that the rest of the road is seen, too.</summary>
    void Help(string aim, string scene)
    {
        var lessons = Asset<LessonsSavedDataHolder>("saves/lessons");
        if (Asset<LessonDataList>("lessons/all").GetLesson(aim) is { } lesson) lessons.CompleteLesson(lesson, save: true);
        else if (Asset<QuestArrayDataHolder>("quests/all").Value.FirstOrDefault(x => x.GetObjective(aim) is not null) is { } quest)
            Asset<QuestSaveDataHolder>("saves/quests").CompleteObjective(quest, quest.GetObjective(aim)!, autoSwitchToQuest: true);
        if (game.App.Scenes.Active.Path != scene) StoryStarts.Instance.Start(["go", scene]);
    }
}
