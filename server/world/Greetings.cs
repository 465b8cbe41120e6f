namespace Server;

/// <summary>What people say of themselves whom nobody plays, in English and in Korean: the same, but each in its own way.</summary>
static class Greetings
{
    /// <summary>Anybody's. Some say nothing.</summary>
    static readonly (string English, string Korean)[] Common =
    [
        ("Hello from the back row.", "맨 뒷줄에서 인사드려요."), ("One more round.", "한 라운드만 더."), ("My coach says hi.", "코치님이 안부 전하래요."), ("I only look slow.", "느려 보이기만 해요."),
        ("Friendly outside the ring.", "링 밖에선 순해요."), ("Gloves on, phone off.", "글러브는 끼고, 폰은 끄고."), ("Looking for sparring partners.", "스파링 상대 구해요."),
        ("Training for my first belt.", "첫 벨트를 향해 훈련 중."), ("Be kind, I am new to this.", "초보예요. 살살 부탁드려요."), ("Left hand, right moment.", "왼손은 타이밍."),
        ("Breathe out when you hit.", "칠 때는 숨을 내쉬세요."), ("See you in the league.", "리그에서 봐요."), ("I owe it all to soup.", "다 국밥 덕분이에요."),
        ("No excuses. Well, one.", "핑계는 없어요. 하나만 빼고."), ("Up at five, in bed at nine.", "다섯 시 기상, 아홉 시 취침."), ("Ask me about my footwork.", "풋워크 비결, 물어보세요."),
        ("Ten years of ballet.", "발레를 10년 했어요."), ("Keep your chin down.", "턱은 당기고."), ("My neighbours hate the bag.", "이웃들이 제 샌드백을 싫어해요."), ("Third place, once.", "3등, 한 번 해 봤어요."),
        ("Do not wake me before noon.", "정오 전엔 깨우지 마세요."), ("The bell is my alarm.", "종소리가 제 알람이에요."), ("Here for the music.", "음악 들으러 왔어요."), ("Tea first.", "차부터 한 잔."),
        ("I count in my sleep.", "자면서도 열까지 세요."), ("Winning is nice. Learning too.", "이기면 좋고, 배워도 좋고."), ("Best seat in the house.", "여기가 제일 좋은 자리예요."),
        ("Small gym, big plans.", "체육관은 작아도 꿈은 커요."), ("", ""), ("", ""), ("", ""),
    ];

    /// <summary>Of those whom everybody knows, and of the gentle opponents in <c>MatchBotTable</c>.</summary>
    static readonly (string English, string Korean)[] Own =
    [
        ("Just got my gloves!", "글러브 방금 샀어요!"), ("Only after noon, please.", "점심 지나서 불러 주세요."), ("Mind your toes.", "발 조심하세요."), ("Jab, jab, cross.", "잽, 잽, 크로스."),
        ("Catch me.", "잡아 보세요."), ("Back from the sea.", "바다에서 돌아왔어요."), ("I fold, but I never break.", "접히긴 해도 꺾이진 않아요."), ("Up for a round after work?", "퇴근하고 한 라운드 어때요?"),
        ("Blink and you miss it.", "눈 깜빡하면 놓쳐요."), ("Watch the left.", "왼손 조심하세요."), ("Hit me. Go on.", "때려 봐요. 어서."), ("...", "..."), ("I like it cold.", "추운 게 좋아요."),
        ("Always three ahead.", "늘 세 수 앞을 봐요."), ("I train on hills.", "언덕에서 훈련해요."), ("First I eat, then I fight.", "밥부터 먹고 싸워요."), ("Hear the music?", "음악 들려요?"),
        ("Tick, tock.", "똑딱, 똑딱."), ("You will need one.", "한 벌 챙겨 오세요."), ("Count the seconds.", "몇 초 남았는지 세어 봐요."), ("Patience wins.", "참는 사람이 이겨요."),
        ("Nobody gets past me.", "저를 지나간 사람은 없어요."), ("It rings for you.", "당신을 위해 울려요."), ("I see everything.", "다 보여요."),

        ("My first week!", "이제 첫 주예요!"), ("Easy on the nose, please.", "코는 살살 부탁드려요."), ("My nephew signed me up.", "조카가 등록해 줬어요."), ("Day three of jabs.", "잽 배운 지 사흘째."),
        ("Has anybody seen them?", "제 양말 보신 분?"), ("I count every punch.", "펀치는 하나하나 세고 있어요."), ("Small but loud.", "작지만 시끄러워요."), ("Legs eleven!", "한 줄 완성!"),
        ("Which way is the ring?", "링이 어느 쪽이에요?"), ("Only after breakfast.", "아침 먹고 나서요."), ("I deliver before breakfast.", "아침 식사 전에 배달해요."), ("Timber!", "나무 넘어가요!"),
        ("Always late, never stops.", "늘 늦지만 멈추진 않아요."), ("Right on time.", "정각에 왔어요."), ("You will hear it later.", "소리는 나중에 들릴 거예요."), ("Sign here, please.", "여기 서명해 주세요."),
        ("Once more, for the fun of it.", "재미로 한 번 더."),
    ];

    static readonly Dictionary<string, string> InKorean = Common.Concat(Own).DistinctBy(pair => pair.English).ToDictionary(pair => pair.English, pair => pair.Korean);

    /// <summary>In English, as all of them are kept.</summary>
    public static string Of(int n) => Common[Chance.Of("greeting", n).Next(Common.Length)].English;

    /// <summary>As somebody reads it.</summary>
    /// <param name="language">The name of a <see cref="LangId"/>.</param>
    public static string In(string language, string greeting) => language == $"{LangId.ko_KR}" ? InKorean.GetValueOrDefault(greeting, greeting) : greeting;

    /// <summary>What somebody says of himself. Players say it in their own words.</summary>
    public static string Greeting(this Account account) =>
        account.Get<ProfileData>().IntroMessage is var own && AccountStore.IsKept(account) ? own : In(account.Home.Language, own);
}
