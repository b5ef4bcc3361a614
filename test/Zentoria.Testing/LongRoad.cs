using System.Numerics;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Exams.Battles;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Story.Quests;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Vehicles;
using Zentoria.World.TapToWalk;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World.Components;

namespace Zentoria.Testing;

/// <summary>
/// The way from the garden's boat to the last evening, as the story leads. Lessons and battles are asked for as everybody has to, but
/// end well by themselves.
/// </summary>
public sealed class LongRoad(TestGame game, Traveller player)
{
    const int patience = 12;
    const float boardingReach = 2.6f;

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
        ("follow", "konpira", ["pilgrimDog", "@washBasin"]),
        ("dogsPurse", "konpira", ["@lantern", "pilgrimDog"]),
        ("masenDeshita", "konpiraTheatre", ["choujuurou"]),
        ("fullHouse", "konpiraTheatre", ["choujuurou"]),
        ("sameStep", "konpira", ["@photoStep"]),
        ("oldShop", "marugame", ["shopDoor"]),
        ("p1g21", "marugame", ["ishio"]),
        ("p1g22", "marugameWorkshop", ["fuuko"]),
        ("p1g23", "marugame", ["ishio"]),
        ("password", "marugame", ["~gate", "guard"]),
        ("p1g24", "marugame", ["ishio"]),
        ("karaReason", "marugameWorkshop", ["fuuko"]),
        ("seaWind", "marugameWorkshop", ["fuuko", "fanRed", "fanBlue"]),
        ("iPast", "marugameWorkshop", ["fuuko"]),
        ("gaBut", "marugameWorkshop", ["fuuko"]),
        ("adverbs", "marugameWorkshop", ["fuuko"]),
        ("shopBell", "marugameBookshop", ["dustSheet"]),
        ("p1g26", "marugameBookshop", ["razezu"]),
        ("niIku", "marugameBookshop", ["razezu"]),
        ("secondLine", "marugameWorkshop", ["fuuko"]),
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
        ("footprints", "daisen", ["~ice"]),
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
        ("eggsPlease", "takamatsuNoodles", ["shopFridge"]),
        ("findEgg", "takamatsu", ["henHouse"]),
        ("giveEgg", "takamatsuNoodles", ["tamako"]),
        ("cardPlease", "takamatsuGuesthouse", ["phone"]),
        ("fromKagawa", "takamatsu", ["postBox"]),
        ("fromOkayama", "okayama", ["postBox"]),
        ("fromTottori", "tottori", ["postBox"]),
        ("listen", "ritsurin", ["shizuka"]),
        ("giveBell", "ritsurin", ["~windBell", "shizuka"]),
        ("follow", "konpira", ["pilgrimDog", "@washBasin"]),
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

    public static (string Scene, string[] With)? Where(string aim) => way.Concat(detours).Where(x => x.Aim == aim).Select(static x => ((string, string[])?)(x.Scene, x.With)).FirstOrDefault();

    /// <summary>From one thing to do to another.</summary>
    public static string[] Aims(string from, string to)
    {
        var aims = Array.ConvertAll(way, static x => x.Aim);
        return aims[Array.IndexOf(aims, from)..(Array.IndexOf(aims, to) + 1)];
    }

    /// <summary>What could not be done as it should, and why.</summary>
    public List<string> Troubles { get; } = [];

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
        GameOptions.Instance.SkipLessons.Value = true;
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
            WinByTalking();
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
                player.Note($"is held up at {game.Find("Player").Transform.Position} in {game.App.Scenes.Active.Path}");
                game.Screenshot($"held-{scene}-{stops}");
                player.Attend();
                player.Note($"now at {game.Find("Player").Transform.Position}");
            }
    }

    bool IsMouse => player.Hands.Way == Way.Mouse;

    /// <summary>Where a vehicle finds room, as everybody sees who looks at the water.</summary>
    static Func<Vector2, bool> WaterOf(SceneObject vehicle)
    {
        var keeper = vehicle.Components.First(static x => x.GetType().Name == "WaterKeeper");
        var waters = keeper.GetType().GetFields(System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Instance).Select(x => x.GetValue(keeper)).First(static x => x?.GetType().Name == "VehicleWaters")!;
        var hasRoom = waters.GetType().GetMethod("HasRoom", [typeof(Vector2)])!;
        return place => (bool)hasRoom.Invoke(waters, [place])!;
    }

    /// <summary>Clicks as far ahead on the water as one sees a straight way.</summary>
    int SailTo(SceneObject vehicle, Vector2 goal, float near, Func<bool>? isThere = null)
    {
        var hasRoom = WaterOf(vehicle);
        var walker = vehicle.Get<ClickToMoveController>()!;
        var clicks = 0;
        for (; clicks < 30; clicks++)
        {
            if (!player.IsAtEase) player.Attend();
            var at = vehicle.Transform.Position.ToVector2();
            if (at.DistanceTo(goal) <= near || isThere?.Invoke() == true) return clicks;
            var way = WaterWay(at, goal, near * .9f, hasRoom);
            if (way is null)
            {
                Troubles.Add($"MOUSE: no water leads {vehicle.Name} from {at} to {goal}");
                return clicks;
            }
            var view = WorldCamera.Current!.Bounds;
            var seen = new Zentoria.Engine.Physics.Bounds(view.Min + new Vector2(1, 2), view.Max - new Vector2(1, 1.2f));
            var next = way.Last(x => x == way[0] || seen.Contains(x) && Enumerable.Range(1, 30).All(i => hasRoom(Vector2.Lerp(at, x, i / 30f))));
            game.Devices.Click(WorldCamera.Current!.WorldToScreen(next));
            game.Frames(4);
            game.Until(() => !walker.IsMoving || isThere?.Invoke() == true, 60);
            game.Frames(4);
            player.Note($"sails {vehicle.Name} {at} > {next}: {vehicle.Transform.Position}");
        }
        Troubles.Add($"MOUSE: {vehicle.Name} gets only to {vehicle.Transform.Position} on the way to {goal}: {string.Join(" | ", player.Diary.TakeLast(6))}");
        return clicks;
    }

    static List<Vector2>? WaterWay(Vector2 from, Vector2 to, float near, Func<Vector2, bool> hasRoom)
    {
        const float step = .5f;
        var before = new Dictionary<(int, int), (int, int)?> { [(0, 0)] = null };
        var open = new Queue<(int X, int Y)>([(0, 0)]);
        while (open.TryDequeue(out var cell))
        {
            var at = from + new Vector2(cell.X, cell.Y) * step;
            if (at.DistanceTo(to) <= near)
            {
                var way = new List<Vector2>();
                for ((int X, int Y)? x = cell; x is { } one; x = before[one]) way.Add(from + new Vector2(one.X, one.Y) * step);
                way.Reverse();
                return way.Count > 1 ? way[1..] : way;
            }
            foreach (var (x, y) in new[] { (1, 0), (-1, 0), (0, 1), (0, -1) })
            {
                var next = (cell.X + x, cell.Y + y);
                if (before.ContainsKey(next) || !hasRoom(from + new Vector2(next.Item1, next.Item2) * step)) continue;
                before[next] = cell;
                open.Enqueue(next);
            }
        }
        return null;
    }

    /// <summary>Clicks where one wants to go, again and again, until it is so.</summary>
    bool ClickTowards(SceneObject moved, Vector2 goal, Func<bool> isThere, int clicks = 25)
    {
        var (last, stuck) = (new Vector2(-999), 0);
        for (var i = 0; i < clicks && !isThere(); i++)
        {
            if (!player.IsAtEase) player.Attend();
            var view = WorldCamera.Current!.Bounds;
            var aim = Vector2.Clamp(goal, view.Min + new Vector2(1.5f, 2), view.Max - new Vector2(1.5f, 1.5f));
            game.Devices.Click(WorldCamera.Current!.WorldToScreen(aim));
            game.Frames(4);
            var walker = moved.Get<ClickToMoveController>()!;
            game.Until(() => !walker.IsMoving || isThere(), 60);
            game.Frames(4);
            var at = moved.Transform.Position.ToVector2();
            stuck = at.DistanceTo(last) < .2f ? stuck + 1 : 0;
            last = at;
            if (stuck > 3) break;
        }
        if (!isThere()) Troubles.Add($"MOUSE: {moved.Name} in {game.App.Scenes.Active.Path} gets only to {moved.Transform.Position} on the way to {goal}");
        return isThere();
    }

    bool RideByMouse(string vehicle)
    {
        var me = game.Find("Player");
        switch (vehicle)
        {
            case "boatCanal":
                Board(vehicle);
                foreach (var lamp in new[] { "lampMountain", "lampWater", "lampTree", "lampBridge", "lampBird", "lampMoon", "lampPerson" })
                {
                    var place = game.Find(lamp).Transform.Position.ToVector2();
                    var beside = place.X > 60 ? new Vector2(62.5f, place.Y) : new Vector2(place.X, Math.Clamp(place.Y, -15.4f, -13.6f));
                    var boat = game.Find(vehicle);
                    SailTo(boat, beside, 2f);
                    game.Seconds(.8);
                    player.Note($"{lamp}: boat at {boat.Transform.Position}; lit {LitLamps()}");
                }
                player.Attend();
                if (!IsDone("lightTheCanal")) Troubles.Add("MOUSE: the lamps do not all burn: " + string.Join(" | ", player.Diary.TakeLast(7)));
                GetOff(vehicle, "landing");
                return true;
            case "gate":
                ClickTowards(me, new Vector2(13, -31), () => !player.IsAtEase || me.Transform.Position.Y > -32, 8);
                game.Seconds(1);
                player.Attend();
                if (me.Transform.Position.Y > -33) throw new InvalidOperationException("The gatekeeper lets everybody pass.");
                return true;
            case "plates":
                try { player.TurnTo("@hall"); }
                catch (InvalidOperationException) { player.Attend(); }
                foreach (var plate in new[] { "Red", "Blue", "Yellow", "Green" })
                {
                    var to = game.Find(plate).Transform.Position.ToVector2();
                    ClickTowards(me, to, () => me.Transform.Position.ToVector2().DistanceTo(to) < .6f, 10);
                }
                var ball = game.Find("Ball");
                player.Note($"hollow open: {game.FindOrNone("Hollow") is not null}, ball at {ball.Transform.Position}");
                // It rolls home by itself, once the hollow is open.
                for (var i = 0; i < 30 && !IsDone("upperGallery"); i++) game.Seconds(6);
                if (IsDone("upperGallery")) return true;
                Troubles.Add($"MOUSE: the ball does not get home from {ball.Transform.Position}");
                return false;
            case "ice":
                ClickTowards(me, new Vector2(47, -42), () => me.Transform.Position.ToVector2().DistanceTo(new(47, -42)) < 1f, 12);
                foreach (var way in new[] { Vector2.UnitX, Vector2.UnitY, Vector2.UnitX, Vector2.UnitY, Vector2.UnitX })
                {
                    game.Devices.Click(WorldCamera.Current!.WorldToScreen(me.Transform.Position.ToVector2() + way * 4));
                    game.Seconds(3);
                    player.Note($"ice {way}: me {me.Transform.Position}");
                }
                if (me.Transform.Position.X < 66) Troubles.Add("MOUSE: ice by clicks: " + string.Join(" | ", player.Diary.TakeLast(5)));
                else player.TurnTo("@farShore");
                return me.Transform.Position.X > 66;
            case "camel":
                var camel = game.Find(vehicle);
                player.Note($"camel {camel.Transform.Position}, on it {camel.Get<PassengerCarrier>()!.ContainsPlayer()}");
                if (!camel.Get<PassengerCarrier>()!.ContainsPlayer()) Board(vehicle);
                GetOff(vehicle, "duneShop");
                game.Seconds(1);
                player.Attend();
                return true;
        }
        return false;
    }

    int LitLamps() => game.App.Scenes.FindComponents<LampsInOrder>().Sum(static x => ((System.Collections.ICollection)typeof(LampsInOrder).GetField("lights", System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Instance)!.GetValue(x)!).Count);

    void Ride(string vehicle)
    {
        if (IsMouse && RideByMouse(vehicle)) return;
        switch (vehicle)
        {
            case "boatPeach":
                Board(vehicle);
                GetOff(vehicle, "farBank");
                player.TurnTo("@farBank");
                Board(vehicle);
                GetOff(vehicle, "jetty");
                break;
            case "boatIsland":
                Board("boatRitsurin");
                GetOff("boatRitsurin", "underTheBench");
                break;
            case "boatPier":
                Board("boatRitsurin");
                GetOff("boatRitsurin", "pier");
                break;
            case "boatCanalWall":
                Board("boatCanal");
                game.Find("boatCanal").Transform.Position = new Vector3(62.5f, game.Find("wallGlint").Transform.Position.Y, 0);
                Steer(Vector2.UnitY, .1);
                game.Seconds(1);
                player.Attend();
                GetOff("boatCanal", "landing");
                break;
            case "boatCanal":
                Board(vehicle);
                foreach (var lamp in new[] { "lampMountain", "lampWater", "lampTree", "lampBridge", "lampBird", "lampMoon", "lampPerson" })
                {
                    var place = game.Find(lamp).Transform.Position;
                    game.Find(vehicle).Transform.Position = place.X > 60 ? new Vector3(62.5f, place.Y, 0) : new Vector3(place.X, Math.Clamp(place.Y, -15.4f, -13.6f), 0);
                    Steer(-Vector2.UnitX, .1);
                    game.Seconds(.8);
                }
                player.Attend();
                GetOff(vehicle, "landing");
                break;
            case "gate":
                Step(new Vector3(13, -34, 0));
                Steer(Vector2.UnitY, 1);
                player.Attend();
                if (game.Find("Player").Transform.Position.Y > -33) throw new InvalidOperationException("The gatekeeper lets everybody pass.");
                break;
            case "stones":
                foreach (var stone in new[] { "Flower", "River", "Bird", "Moon" }) Step(game.Find(stone).Transform.Position);
                if (StoryConditions.Instance.IsTrue(["heard", "overTheGap"])) throw new InvalidOperationException("A wrong stone does not matter.");
                foreach (var stone in new[] { "Flower", "Bird", "Moon" }) Step(game.Find(stone).Transform.Position);
                game.Seconds(1);
                player.Attend();
                break;
            case "plates":
                foreach (var plate in new[] { "Red", "Blue", "Yellow", "Green" }) Step(game.Find(plate).Transform.Position);
                Step(new Vector3(14.8f, 92.8f, 0));
                Steer(-Vector2.UnitX, 3.2);
                game.Until(() => IsDone("upperGallery"), 60);
                break;
            case "ice":
                Step(new Vector3(47, -42, 0));
                foreach (var way in new[] { Vector2.UnitX, Vector2.UnitY, Vector2.UnitX, Vector2.UnitY, Vector2.UnitX }) Steer(way, 3);
                player.TurnTo("@farShore");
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
            case "camel":

                Steer(Vector2.UnitX, 9);

                game.Seconds(1);
                player.Attend();
                GetOff(vehicle, "duneShop");
                break;
        }
    }

    void Step(Vector3 place)
    {
        game.Find("Player").Transform.Position = place;
        game.Seconds(.3);
    }

    void Board(string vehicle)
    {
        game.Seconds(1);
        player.Attend();
        if (IsMouse)
        {
            var boat = game.Find(vehicle);
            for (var clicks = 1; clicks < 9; clicks++)
            {
                var at = boat.Transform.Position.ToVector2() + new Vector2(0, .6f);
                if (!WorldCamera.Current!.Bounds.Grown(-1).Contains(at)) break;
                game.Devices.Click(WorldCamera.Current!.WorldToScreen(at));
                game.Seconds(.3);
                game.Until(() => boat.Get<PassengerCarrier>()!.ContainsPlayer() || !player.IsAtEase || game.Find("Player").Get<ClickToMoveController>() is not { IsMoving: true }, 30);
                game.Seconds(1.2);
                if (!player.IsAtEase) player.Attend();
                if (!boat.Get<PassengerCarrier>()!.ContainsPlayer()) continue;
                player.Note($"boards {vehicle} with {clicks} clicks");
                return;
            }
            Troubles.Add($"MOUSE: {vehicle} at {boat.Transform.Position} is not boarded by clicks from {game.Find("Player").Transform.Position}");
        }
        player.Feet.GoTo(game.Find(vehicle).GetInChildren<CarrierInteractable>()!, static () => false, boardingReach);
        player.Hands.Interact(game.Find(vehicle));
        game.Until(() => game.Find(vehicle).Get<PassengerCarrier>()!.ContainsPlayer(), 2);
        // One sits down first, and steers once: that is what the explanation waits for.
        game.Seconds(1.2);
        Steer(-Vector2.UnitX, .3);
        game.Seconds(.3);
    }

    void Steer(Vector2 direction, double seconds)
    {
        player.Hands.Walk(direction);
        game.Seconds(seconds);
        player.Hands.Walk(Vector2.Zero);
    }

    /// <summary>The vehicle is put beside a shore near there; steering it so far is told elsewhere.</summary>
    void GetOff(string vehicle, string near)
    {
        var to = game.Find(near).Transform.Position.ToVector2();
        var carrier = game.Find(vehicle).Get<PassengerCarrier>()!;
        if (IsMouse)
        {
            var shores = game.App.Scenes.FindComponents<PassengerDisembarkationSpot>().OrderBy(x => x.Transform.Position.ToVector2().DistanceTo(to)).Where(x => WaterWay(carrier.Transform.Position.ToVector2(), x.Transform.Position.ToVector2(), 2.6f, WaterOf(carrier.Object)) is not null).Take(1).ToArray();
            var sensor = carrier.Get<DisembarkationSpotSensor>()!;
            var landingPlace = shores[0].Transform.Position.ToVector2();
            bool IsBeside() => sensor.DetectedSpot.Value is { } shore && shore.Transform.Position.ToVector2().DistanceTo(landingPlace) < 3.5f;
            var clicks = SailTo(carrier.Object, landingPlace, 2.9f, IsBeside);
            player.Note($"{clicks} clicks to the shore");
            if (IsBeside())
            {
                game.Seconds(.3);
                if (game.FindOrNone("GetOff") is { } button) player.Hands.Use(button);
                else Troubles.Add($"MOUSE: no button to get off {vehicle} at {carrier.Transform.Position}");
                game.Seconds(1.5);
                if (!carrier.ContainsPlayer()) return;
                Troubles.Add($"MOUSE: the button does not let one off {vehicle} at {carrier.Transform.Position}");
            }
        }
        foreach (var landing in game.App.Scenes.FindComponents<PassengerDisembarkationSpot>().OrderBy(x => x.Transform.Position.ToVector2().DistanceTo(to)))
            foreach (var side in new[] { new Vector3(2.6f, 0, 0), new Vector3(-2.6f, 0, 0), new Vector3(0, 1.2f, 0), new Vector3(0, -1.2f, 0) })
            {
                carrier.Transform.Position = landing.Transform.Position + side;
                game.Frames(5);
                if (carrier.Get<DisembarkationSpotSensor>()!.DetectedSpot.Value is not { } shore || (shore.Transform.Position - landing.Transform.Position).Length() > 2) continue;
                if (IsMouse) player.Hands.Use("GetOff");
                else player.Hands.Interact(carrier.Object);
                game.Until(() => !carrier.ContainsPlayer(), 2);
                game.Seconds(.5);
                return;
            }
        throw new InvalidOperationException($"Nowhere near '{near}' does {vehicle} let one get off.");
    }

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
